/** What the mall remembers of the member centre. */
export const createAccount = () => ({
  /** The articles that members like, newest first. */
  favoriteTopics: [] as { member_id: number; topic_id: number }[],
})
