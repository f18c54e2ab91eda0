/*
 * Checks small pure rules from tables of inputs and expected results: the text of an age, what
 * counts as an id, how a like changes its count, and which file names are refused. Nothing here
 * opens a page. Numbers come in as texts, too, so the rules have to convert before they compare.
 */
import { ageText } from '../src/community/feed/ageText'
import { toggled } from '../src/community/feed/likes'
import { isId, isMerchant } from '../src/community/ids'
import { refusalOf } from '../src/shell/forms/chosenFiles'
import { expect, test } from './app'

test('an age is told in its largest full unit, and only when all above it are known', () => {
  // Leading zero units are skipped, so minute 7 after day 0 and hour 0 reads 7分钟前. A missing unit
  // differs from a zero one: without a day, two hours give an empty text.
  for (const [age, text] of [
    [{ day: 3, hour: 5, min: 1, sec: 1 }, '3天前'],
    [{ day: '2' }, '2天前'],
    [{ day: 0, hour: 23, min: 59, sec: 1 }, '23小时前'],
    [{ day: '0', hour: '0', min: '7', sec: '0' }, '7分钟前'],
    [{ day: 0, hour: 0, min: 0, sec: 0 }, '0秒前'],
    [{ hour: 2, min: 1, sec: 1 }, ''],
    [{ day: 0, hour: 0, min: 0 }, ''],
    [undefined, ''],
  ] as const)
    expect(ageText(age), JSON.stringify(age)).toBe(text)
})

test('ids may be texts, and who sells has one, or 0', () => {
  for (const [id, named, sells] of [
    [5, true, true],
    ['5', true, true],
    ['u-7', true, true],
    [0, false, true],
    ['0', false, true],
    [-1, false, false],
    ['-1', false, false],
    ['', false, false],
    [null, false, false],
    [[] as never, false, false],
  ] as const)
    expect([isId(id), isMerchant(id)], JSON.stringify(id)).toEqual([named, sells])
})

test('a like counts one up or down, also from a text, and never below 0', () => {
  // Here 2 and undefined count as not liked, while 1 and '1' do. Taking a like from '0' leaves 0.
  for (const [is_liked, like_count, after] of [
    [0, '0', 1],
    [2, 7, 8],
    [undefined, '7', 8],
    [1, '5', 4],
    ['1', 1, 0],
    [1, '0', 0],
  ] as const)
    expect(toggled({ is_liked, like_count })).toEqual({
      is_liked: after > Number(like_count) ? 1 : 0,
      like_count: after,
    })
})

test('extensions count letter by letter, unless a screen takes any case', () => {
  const types = ['jpg', 'png']
  // A falsy refusal means the file is accepted. A bare name such as jpg passes as its own
  // extension.
  const refusal = (name: string, anyCase: boolean) => refusalOf({ name, size: 1 } as File, { types, anyCase })
  for (const [name, strict, loose] of [
    ['a.jpg', true, true],
    ['a.JPG', false, true],
    ['jpg', true, true],
    ['a.jpg.exe', false, false],
    ['照片', false, false],
  ] as const)
    expect([!refusal(name, false), !refusal(name, true)], name).toEqual([strict, loose])
})
