/** Points orders that are collected, as the clerk and their buyers see them. */
export const counter = {}
