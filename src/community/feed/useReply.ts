import { ref } from 'vue'
import { ApiTable } from '@/shell/api'
import type { ArticleWithReplies, ChildReply, WeitaoReply } from '@/shell/api/weitao/articles'
import { request } from '@/shell/asking/request'
import { useOnce } from '@/shell/buttons/once'
import { $toast, noAnswer } from '@/shell/screens/feedback'
import { useStore } from '@/shell/store'
import { sameId } from '@/shell/utils'

/** Answering an article, or somebody who has answered it. `load` brings the article with all replies anew. */
export function useReply(article: () => ArticleWithReplies | undefined, load: () => Promise<unknown>) {
  const review_text = ref('')
  /** The reply that is answered; without one it is the article. */
  const parent_id = ref<WeitaoReply['id']>(0)
  const reply_user_name = ref('')
  function model_action(reply?: WeitaoReply | ChildReply) {
    parent_id.value = reply?.id ?? 0
    reply_user_name.value = reply?.nickname ?? ''
  }

  const store = useStore()
  /** Others may well write the same words. */
  const own = () =>
    (article()?.review ?? [])
      .flatMap((reply) => [reply, ...(reply.sun ?? [])])
      .filter(({ user_id }) => sameId(user_id, store.owner))
  const { busy, run } = useOnce()

  async function send() {
    const article_id = article()?.id ?? 0
    if (!(Number(article_id) > 0)) return $toast('内容不存在，无法回复')
    const text = review_text.value
    const before = new Set(own().map(({ id }) => String(id)))
    const accepted = () => {
      if (review_text.value === text) review_text.value = ''
    }
    /** Whether the mall has the reply all the same shows below the article. */
    async function lost() {
      await load()
      const arrived = own().some(({ id, review }) => review === text && !before.has(String(id)))
      if (arrived) accepted()
      else $toast(noAnswer)
      return arrived
    }
    const answer = await request(
      ApiTable.weitao.add_review,
      { article_id, parent_id: parent_id.value, review_text: text },
      { accepted, lost },
    )
    if (!answer) return
    if (answer.msg) $toast(answer.msg)
    await load()
  }

  return { review_text, reply_user_name, model_action, busy, review_submit: () => run(send) }
}
