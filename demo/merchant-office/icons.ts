import type { Icons } from '../mall/subject'

/** How an application stands: it waits, has passed, or was refused. */
const drawings = ['hourglass-not-done', 'party-popper', 'memo']

export const merchantOfficeIcons: Icons = {
  mch: Object.fromEntries(
    drawings.map((drawing, status) => [
      `img-shenhe-${status}`,
      { url: `/pictures/${drawing}.svg?ground=none` },
    ]),
  ),
}
