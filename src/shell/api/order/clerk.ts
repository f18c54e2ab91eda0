/** Orders that are collected, as the shop's clerk sees them. */
export const clerk = {}
