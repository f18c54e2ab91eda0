/*
 * Keeps the text of a reply together with its target, and sends both to the mall. `model_action`
 * sets the target, `review_submit` passes `send` through `run`, and an answer is followed by
 * `load`, which brings the article back with its replies.
 */
import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { ArticleWithReplies, ChildReply, WeitaoReply } from '@/shell/api/weitao/articles'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { useSentWords } from '@/shell/chat/useSentWords'
import { $toast } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { listOf, sameId } from '@/shell/utils'
import { isId } from '../ids'

/** Answering an article, or somebody who has answered it. `load` brings the article with all replies anew. */
export function useReply(article: () => ArticleWithReplies | undefined, load: () => Promise<unknown>) {
  const review_text = ref('')
  /** The reply that is answered; without one it is the article. */
  const parent_id = ref<WeitaoReply['id']>(0)
  const reply_user_name = ref('')
  // Called with nothing it clears target and name together, so the next reply goes to the article.
  function model_action(reply?: WeitaoReply | ChildReply) {
    parent_id.value = reply?.id ?? 0
    reply_user_name.value = reply?.nickname ?? ''
  }

  const store = useStore()
  // Replies and those beneath them in `sun` become one flat list, each marked as the user's own or
  // not.
  const rows = () =>
    (article()?.review ?? [])
      .flatMap((reply) => [reply, ...listOf(reply.sun)])
      .map(({ id, user_id, review }) => ({ id, own: sameId(user_id, store.owner), text: review }))
  const sending = useSentWords(review_text, rows, load)
  const { busy, run } = useOnce()

  async function send() {
    // An article that hasn't come counts as 0, which `isId` refuses, so nothing is sent.
    const article_id = article()?.id ?? 0
    if (!isId(article_id)) return $toast('内容不存在，无法回复')
    // Read once, before the wait: typing on doesn't change what goes out.
    const sent = { article_id, parent_id: parent_id.value, review_text: review_text.value }
    const { after, ...follows } = sending()
    const answer = await request(ApiTable.weitao.add_review, sent, { same: [sent, after], ...follows })
    if (!answer) return
    if (answer.msg) $toast(answer.msg)
    await load()
  }

  return { review_text, reply_user_name, model_action, busy, review_submit: () => run(send) }
}
