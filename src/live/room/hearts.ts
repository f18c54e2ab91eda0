interface Point {
  x: number
  y: number
}
/** A heart on its way up. */
export interface Heart extends Point {
  id: number
  /** Which of the eight pictures it is, from 1 on. */
  picture: number
  endX: number
  endY: number
  bezierPoint: [p0: Point, p1: Point, p2: Point, p3: Point]
  /** How far along its curve it is: from 0 to 1. */
  bezierDis: number
  opacity: number
}

export const width = 100
export const height = 400
/** Of the eight pictures. */
export const colors = ['ff4d6d', 'ff7a59', 'ffb03a', 'ff5fa8', 'c86bff', '5aa9ff', '3ec9a7', 'f94144']
const speed = 0.007
/** It fades over the last pixels of its way. */
const fade = 40

type Random = () => number
const getRandomInt = (random: Random, min: number, max: number) =>
  min + Math.floor(random() * (max - min + 1))
/** To either side, by less than 43. */
const getRandomDis = (random: Random) => (random() > 0.5 ? -43 : 43) * random()

/** From the lower right corner, along a curve of its own. */
export function createHeart(id: number, random: Random = Math.random): Heart {
  const around = (x: number, y: number) => ({ x: x + getRandomDis(random), y: y + getRandomDis(random) })
  const endX = 120
  const endY = 120 + getRandomDis(random)
  const picture = getRandomInt(random, 1, colors.length)
  const start = { x: width, y: height }
  return {
    ...start,
    id,
    picture,
    endX,
    endY,
    bezierPoint: [start, around(100, 300), around(100, 200), { x: endX, y: endY }],
    bezierDis: 0,
    opacity: 1,
  }
}

function along({ bezierPoint, bezierDis: t }: Heart, axis: 'x' | 'y') {
  const [p0, p1, p2, p3] = bezierPoint
  const left = 1 - t
  return (
    left ** 3 * p0[axis] + 3 * left ** 2 * t * p1[axis] + 3 * left * t ** 2 * p2[axis] + t ** 3 * p3[axis]
  )
}

/** One frame further. */
export function moveHeart(heart: Heart) {
  heart.y = along(heart, 'y')
  heart.bezierDis += speed
  heart.x = along(heart, 'x')
  heart.bezierDis += speed
  const left = heart.y - heart.endY
  heart.opacity = left <= fade ? Math.max(left / fade, 0) : 1
}
