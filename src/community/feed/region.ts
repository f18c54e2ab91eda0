import type { Numeric } from '@/shell/api/entry'

/** The city whose articles the feed shows. */
export interface WeitaoRegion {
  name: string
  code: Numeric
}

const place = 'region'
export const wholeCountry: WeitaoRegion = { name: '全国', code: 100001 }

/** The one chosen last on this phone. */
export function keptRegion(): WeitaoRegion {
  try {
    const { name, code } = JSON.parse(localStorage.getItem(place) ?? '{}') as Partial<WeitaoRegion>
    return typeof name === 'string' && Number(code) > 0 ? { name, code: code! } : wholeCountry
  } catch {
    return wholeCountry
  }
}
export const keepRegion = (region: WeitaoRegion) => localStorage.setItem(place, JSON.stringify(region))
