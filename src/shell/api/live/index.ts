/** Live rooms and their anchors. */
export const live = {}
