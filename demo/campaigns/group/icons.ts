/*
 * Gives the icons of the group-buy pages: some drawn by name, some picture files, and two round
 * stamps for a failed and a complete group, built here as SVG text.
 */
import { drawnAddress } from '../../mall/qrcode'
import { icon } from '../../mall/state/icons/icon'
import type { Icons } from '../../mall/subject'

/**
 * `color` needs its own #, unlike the one for icon(). The outer ring reaches 34 from the centre at
 * 36, so it stays inside the box of 72.
 */
const stamp = (text: string, color: string) => ({
  url: drawnAddress(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72"><g transform="rotate(-18 36 36)" fill="none" stroke="${color}"><circle cx="36" cy="36" r="33" stroke-width="2"/><circle cx="36" cy="36" r="28" stroke-dasharray="2 3"/><text x="36" y="41" text-anchor="middle" font-family="system-ui, sans-serif" font-size="14" font-weight="600" fill="${color}" stroke="none">${text}</text></g></svg>`,
  ),
})

export const groupIcons: Icons = {
  pt: {
    search: { url: icon('search', '6b6f76') },
    empty_order: { url: '/pictures/shopping-bags.svg?ground=none' },
    group: { url: '/pictures/handshake.svg?ground=none' },
    seat: { url: icon('user-plus', 'b4b7bd') },
    failed: stamp('未成团', '#8a8e95'),
    complete: stamp('已成团', '#d42d17'),
  },
}
