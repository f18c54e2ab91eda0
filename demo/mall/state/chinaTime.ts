/** The mall's clock stands in China, wherever its server runs. */
const inChina = (time: number) => new Date(time + 8 * 3_600_000).toISOString()

/** "2026-12-31 09:05:00" */
export const timeText = (time: number) => inChina(time).slice(0, 19).replace('T', ' ')

/** Year, month from 1, day, hour, minute, second. */
export const timeParts = (time: number) => inChina(time).split(/\D/).slice(0, 6).map(Number)
