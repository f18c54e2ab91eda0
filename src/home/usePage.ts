import { computed, nextTick, ref, shallowRef, watch, type Component } from 'vue'
import { ApiTable } from '@/shell/api'
import type { Numeric } from '@/shell/api/entry'
import type { GoodsRow, PageRecord } from '@/shell/api/records/page'
import { request } from '@/shell/asking/request'
import { loadCode } from '@/shell/screens/code'
import { $toast } from '@/shell/screens/feedback'
import { forScreen, openScreen, useScreen } from '@/shell/screens/screens'
import { reloadShopData } from '@/shell/start/shopData'
import { useSeconds } from '@/shell/texts/ticker'
import { idOf, isOn, listOf } from '@/shell/utils'
import { loadDrawings } from './drawings'
import { providePageHost } from './host'
import { catchUp } from './pageTimer'

/** What the screens that show pages do in their own way. */
interface PageScreen {
  kind: 'home' | 'page'
  /** The pages that are not asked for again. */
  cached: (page_id: Numeric) => PageRecord | null | undefined
  cache: (page_id: Numeric, page: PageRecord) => void
  /** Hears of each page that comes on show, but not of one that was only pulled down. */
  loaded?: (page: PageRecord) => void
}

/** The page that a query names; the mall's home page where it names none. */
const pageId = (page_id = ''): Numeric => (page_id && Number(page_id) >= 0 ? idOf(page_id) : -1)

/** A screen that shows the page which its address names. */
export function usePage({ kind, cached, cache, loaded }: PageScreen) {
  const { query, shown, setPageTitle } = useScreen()
  const page_id = computed(() => pageId(query.value.page_id))
  const pages_index_index = ref<PageRecord>({})
  /** Which page is on show: the earlier one, until the next has come. */
  const shown_id = shallowRef<Numeric>()

  /** Draws a page, unless the user has gone on to another. */
  async function draw(id: Numeric, page: PageRecord) {
    await loadDrawings(page)
    if (id !== page_id.value) return false
    const next = shown.value && shown_id.value !== undefined && shown_id.value !== id
    pages_index_index.value = page
    shown_id.value = id
    catchUp(pages_index_index.value)
    if (page.title) setPageTitle(page.title)
    await nextTick()
    if (next) window.scrollTo(0, 0)
    return true
  }

  /** Why there is no page to show. */
  const lost = ref('')
  async function ask(id: Numeric) {
    lost.value = ''
    let why = '网络好像断了'
    const answer = await request(
      ApiTable.default.index,
      { page_id: id },
      { loading: false, refused: ({ msg }) => (why = msg || '暂时无法显示') },
    )
    if (answer) cache(id, Object.assign(answer.data, { counted_at: answer.arrived }))
    else if (id === page_id.value) lost.value = why
    return answer?.data
  }
  async function loadData() {
    const id = page_id.value
    const kept = cached(id)
    if (kept) kept.act_modal_list = []
    const page = kept ?? (await ask(id))
    if (page && (await draw(id, page))) loaded?.(page)
  }
  watch([page_id, shown], () => shown.value && loadData(), { immediate: true })
  useSeconds(() => catchUp(pages_index_index.value))

  const is_loading = ref(false)
  const is_disabled = ref(false)
  const reloads = ref(0)
  async function pullDownCallback() {
    const id = page_id.value
    let drawn: Promise<boolean> | undefined
    const answered = reloadShopData(id, (page) => {
      cache(id, page)
      drawn = draw(id, page)
    })
    // The page stays as it was where no answer comes.
    await forScreen(answered.catch(() => $toast('刷新失败，请稍后再试')))
    if (await drawn) reloads.value++
    is_loading.value = false
  }

  /** The goods that the quick dialog is open on. */
  const current_modal_goods = ref<GoodsRow>()
  const DiyGoodsModal = shallowRef<Component>()
  async function onCurrentGoods(goods: GoodsRow) {
    // Where the page has no specifications to choose from, the goods' own screen has them.
    if (isOn(goods.use_attr) && !listOf(goods.attr_group_list).length)
      return void openScreen({ name: 'GoodsDetail', query: { id: goods.id } })
    DiyGoodsModal.value ??= (await loadCode(() => import('./DiyGoodsModal.vue'))).default
    // Whoever went on meanwhile has thought better of it.
    if (shown.value) current_modal_goods.value = goods
  }
  const onCloseDiyGoodsModal = () => (current_modal_goods.value = undefined)

  providePageHost({
    kind,
    page: pages_index_index,
    reloads,
    onCurrentGoods,
    onTouchstart: (scrollTop) => (is_disabled.value = scrollTop !== 0),
    onTouchend: () => (is_disabled.value = false),
  })

  return {
    pages_index_index,
    shown_id,
    lost,
    loadData,
    is_loading,
    is_disabled,
    pullDownCallback,
    current_modal_goods,
    DiyGoodsModal,
    onCloseDiyGoodsModal,
  }
}
