/** The address of a drawn icon. */
export const icon = (name: string, color = '666') => `/pictures/icons/${name}.svg?color=${color}`
