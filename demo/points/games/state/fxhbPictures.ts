/*
 * Turns a file name into the text of a picture: the larger shapes are drawn here as SVG, the rest
 * come from the mall's picture and icon helpers. The lookup drops a trailing .png, so bg.png finds
 * bg, and a name without an entry gives undefined. Entries are functions, so a drawing is put
 * together when it is asked for.
 */
import { icon, picture } from '../../../mall/pictures'

const drawn = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="none">${body}</svg>`

/**
 * Every drawing names its gradient g and fills with url(#g), so one body can hold a single glow.
 * It runs from top to bottom.
 */
const glow = (from: string, to: string) =>
  `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`

/**
 * Multiplying and wrapping scatters the pieces without chance, so each load gives the same
 * picture. Piece 4 lies at 788 % 750 = 38 and 452 % 620 = 452.
 */
const confetti = Array.from({ length: 34 }, (_, at) => {
  const [x, y] = [(at * 197) % 750, (at * 113) % 620]
  const color = ['#ffd36b', '#ffb199', '#fff0c9'][at % 3]!
  return `<rect x="${x}" y="${y}" width="${10 + (at % 4) * 4}" height="8" rx="3" fill="${color}" opacity=".45" transform="rotate(${at * 47} ${x} ${y})"/>`
}).join('')

const pictures: Record<string, () => string | undefined> = {
  bg: () =>
    drawn(750, 1334, `${glow('#e8432c', '#b91d12')}<path fill="url(#g)" d="M0 0h750v1334H0z"/>${confetti}`),
  // The rectangle is 700 high in a view of 620, which cuts off its lower round corners and leaves
  // a straight bottom edge.
  hongbao_bg: () =>
    drawn(
      690,
      620,
      `${glow('#ff6a4d', '#d92c1a')}<rect width="690" height="700" rx="36" fill="url(#g)"/><path d="M0 36Q0 0 36 0h618q36 0 36 36v190Q345 400 0 226z" fill="#f0503a"/><path d="M0 226Q345 400 690 226" fill="none" stroke="#ffcf7a" stroke-width="6"/>`,
    ),
  open_hongbao_btn: () =>
    drawn(
      200,
      200,
      `${glow('#ffe8ae', '#f7bd4d')}<circle cx="100" cy="100" r="96" fill="url(#g)" stroke="#fff3d1" stroke-width="6"/>`,
    ),
  coupon: () =>
    drawn(
      690,
      200,
      `${glow('#fff6e3', '#ffe2b5')}<path fill="url(#g)" d="M24 0h330a18 18 0 0 0 36 0h276q24 0 24 24v152q0 24-24 24H390a18 18 0 0 0-36 0H24q-24 0-24-24V24Q0 0 24 0z"/><path d="M372 34v132" stroke="#e5a35a" stroke-width="3" stroke-dasharray="8 8"/>`,
    ),
  share_modal_bg: () => picture('red-envelope', { ground: 'none', w: '300' }),
  cry: () => picture('crying-face', { ground: 'none', w: '200' }),
  best_icon: () => picture('crown', { ground: 'none', w: '64' }),
  more_l: () => picture('sparkles', { ground: 'none', w: '48' }),
  more_r: () => picture('sparkles', { ground: 'none', w: '48' }),
  pointer_r: () => icon('chevron-right', '55585e'),
  close: () => icon('x', '6b6f76'),
  wechat: () => icon('message-circle', 'ffffff'),
}

/** The pictures of the shared envelope, by the names of their files. */
export const fxhbPicture = (file: string) => pictures[file.replace(/\.png$/, '')]?.()
