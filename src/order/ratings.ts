/** What buyers think of what they bought. */
export const ratings = [
  { score: 3, text: '好评', icon: 'smile-o' },
  { score: 2, text: '中评', icon: 'comment-o' },
  { score: 1, text: '差评', icon: 'warning-o' },
]
