/** A mobile number by which its owner alone knows it again. */
export const masked = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(7)}`
