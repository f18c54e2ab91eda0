import type { WeitaoArticle } from '@/shell/api/weitao/articles'
import { shareLink } from '@/shell/member/share'
import type { ShareMessage } from '@/shell/phone'

/** What WeChat's own menu calls everything of the feed. */
export const shareTitle = '微淘，看看大家都在分享什么'

/** An article as friends get it. */
export function shareMessage({
  id,
  content,
  goods_name,
  goods_pic,
  image_content,
}: WeitaoArticle): ShareMessage {
  const picture = image_content?.length ? image_content[0] : goods_pic
  const pictures = picture ? [picture] : []
  return {
    href: shareLink(`/weitao/details/details?article_id=${id}`),
    title: content ?? '',
    content: goods_name ?? '',
    thumbs: pictures,
    pictures,
  }
}
