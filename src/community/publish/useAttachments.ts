import { ref } from 'vue'
import { useEvent } from '@/community/bus'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { Attachment } from '@/shell/api/weitao/publishing'
import { request } from '@/shell/asking/request'
import { useLoader } from '@/shell/asking/useLoader'
import { noAnswer } from '@/shell/screens/feedback'
import { sameId } from '@/shell/utils'

/** The topic and the goods of a post: chosen on screens of their own by id, of which the mall then tells the names. */
export function useAttachments(first: { topic_id?: Numeric; goods_id?: Numeric }) {
  const topic_id = ref(first.topic_id || 0)
  const goods_id = ref(first.goods_id || 0)
  const topic = ref<Attachment>()
  const goods = ref<Attachment>()
  const loader = useLoader()

  /** Nobody has to wait for it while they write. Gives true when the mall has told what there is to tell. */
  function getData() {
    const asked = { topic_id: topic_id.value, goods_id: goods_id.value }
    return loader.load(
      () =>
        request(ApiTable.weitao.post_editor_info, asked, {
          loading: false,
          mayBeEmpty: true,
          lost: noAnswer,
        }),
      ({ data }) => {
        // Whoever has removed the topic meanwhile doesn't get it back.
        topic.value = sameId(data?.topic?.id, topic_id.value) ? data.topic! : undefined
        goods.value = data?.goods ?? undefined
        topic_id.value = topic.value?.id ?? 0
        goods_id.value = goods.value?.id ?? 0
      },
    )
  }
  useEvent('topic_id', (id) => {
    topic_id.value = id
    void getData()
  })
  useEvent('goods_id', (id) => {
    goods_id.value = id
    void getData()
  })
  function delTopic() {
    topic_id.value = 0
    topic.value = undefined
  }

  /** Whether all that was chosen is there; what the mall hasn't told yet is asked for again. */
  async function isComplete() {
    const isThere = (record: Attachment | undefined, id: Numeric) => !Number(id) || sameId(record?.id, id)
    return (
      (isThere(topic.value, topic_id.value) && isThere(goods.value, goods_id.value)) ||
      (await getData()) === true
    )
  }

  return { topic_id, goods_id, topic, goods, getData, delTopic, isComplete }
}
