import { computed, ref } from 'vue'
import { useEvent } from '@/community/bus'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { Attachment } from '@/shell/api/weitao/publishing'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { $toast, noAnswer } from '@/shell/screens/feedback'
import { sameId } from '@/shell/utils'
import { isId } from '../ids'

/** The topic and the goods of a post: chosen on screens of their own by id, of which the mall then tells the names. */
export function useAttachments(first: { topic_id?: Numeric; goods_id?: Numeric }) {
  const topic_id = ref(first.topic_id || 0)
  const goods_id = ref(first.goods_id || 0)
  const named = ref<{ topic?: Attachment | null; goods?: Attachment | null }>({})
  /** What the mall has named of what is chosen now. */
  const topic = computed(() => chosen(named.value.topic, topic_id.value))
  const goods = computed(() => chosen(named.value.goods, goods_id.value))
  const chosen = (record: Attachment | null | undefined, id: Numeric) =>
    record && isId(id) && sameId(record.id, id) ? record : undefined

  const { load } = useLoader()
  /** The mall has said what there is to say of them, or won't say more. */
  let isSettled = false
  /** Nobody has to wait for it while they write. What the mall no longer names is taken out. */
  async function getData(refused: 'toast' | 'silent' = 'toast') {
    isSettled = false
    let isRefused = false
    const came = await load(
      () =>
        request(
          ApiTable.weitao.post_editor_info,
          { topic_id: topic_id.value, goods_id: goods_id.value },
          { loading: false, mayBeEmpty: true, refused, heard: ({ code }) => (isRefused = code !== 0) },
        ),
      ({ data }) => {
        named.value = data ?? {}
        topic_id.value = topic.value?.id ?? 0
        goods_id.value = goods.value?.id ?? 0
      },
    )
    if (came !== undefined) isSettled = came || isRefused
  }
  useEvent('topic_id', (id) => {
    topic_id.value = id
    void getData()
  })
  useEvent('goods_id', (id) => {
    goods_id.value = id
    void getData()
  })
  const delTopic = () => void (topic_id.value = 0)

  /** Whether the post can go out with what is named; what the mall hasn't told yet is asked for again. */
  async function isComplete() {
    const isReady = () => isSettled || !(isId(topic_id.value) || isId(goods_id.value))
    if (!isReady()) await getData()
    if (!isReady()) $toast(noAnswer)
    return isReady()
  }

  return { topic_id, goods_id, topic, goods, getData, delTopic, isComplete }
}
