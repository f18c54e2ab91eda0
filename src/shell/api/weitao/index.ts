/** The feed: articles, their authors, and what they write to each other. */
export const weitao = {}
