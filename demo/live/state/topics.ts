/*
 * Builds the demo's topics once, when the module loads, and renders one of them as HTML on
 * request. Topics taken from the mall's state get their paragraphs and goods from `told`, joined
 * by id, while `more` adds complete ones whose ids carry on from there. Both kinds end up in
 * `allTopics` with the same shape. Goods are named by drawing until `contentOf` looks them up
 * among those on sale.
 */
import type { ListedTopic } from '../../../src/shell/api/topic'
import type { Goods } from '../../mall/state/goods'
import { topics } from '../../mall/state/topics'

/** A topic with its text, paragraph by paragraph, and the goods that it leads to, by their drawings. */
interface DemoTopic extends ListedTopic {
  /**
   * The one-based position of the topic's group in the imported list, which is also the id in
   * `topicCats`.
   */
  cat_id: number
  text: string[]
  about: string[]
}

/**
 * Ids come from the position, and `more` refers to them by number, so reordering the imported
 * groups would move its topics to other categories.
 */
export const topicCats = topics.map(({ cat_name: name }, at) => ({ id: at + 1, name }))

/** What the topics of the home page's blocks say, in their order. */
const told: [about: string[], ...text: string[]][] = [
  [
    ['peach', 'grapes'],
    '水蜜桃从树上到手里，最好只隔两天。刚到的桃子先别急着放冰箱，室温放一晚，香气才会出来。',
    '切块配酸奶，压泥抹吐司，和乌龙茶一起冷泡；最后一种是整颗冻硬，刨成冰沙，撒一点海盐。',
  ],
  [
    ['watermelon', 'melon'],
    '托在手心轻轻弹一下，声音沉而有回响的是熟瓜，清脆的还差几天，发闷的就过了。',
    '再看瓜蒂：卷曲而新鲜的最好。切开后包上保鲜膜，当天吃完。',
  ],
  [
    ['lobster', 'shallow-pan-of-food'],
    '水开后上锅，每五百克蒸八分钟，关火再焖两分钟。多一分钟，肉就紧了。',
    '蒸之前用一根筷子固定虾尾，它就不会卷起来，摆盘也好看。',
  ],
  [
    ['teacup-without-handle', 'teapot'],
    '明前龙井的芽叶细嫩，用八十度的水，沿着杯壁慢慢注入。沸水会把鲜味烫走。',
    '没有温度计也不难：水开后打开壶盖，等三分钟。',
  ],
  [
    ['hot-beverage', 'teapot'],
    '十五克豆子，二百二十五克水，两分半钟。记住这三个数，第一杯就不会难喝。',
    '先倒三十克水闷蒸三十秒，看咖啡粉像面包一样鼓起来，再分两次画圈注完。',
  ],
  [
    ['cactus', 'basket'],
    '没有阳台也能养绿植。把它们放在离窗一米以内的地方，一周转一次盆，叶子就不会偏向一边。',
    '旧藤篮套在花盆外面，地板不会湿，角落也暖了起来。',
  ],
  [
    ['tent', 'backpack', 'shallow-pan-of-food'],
    '两天一夜，东西带对了比带多了重要：帐篷、睡袋、一口锅、两件外套和一盏灯。',
    '到了先搭帐篷再生火。风从哪边来，门就朝反的方向开。',
  ],
  [
    ['t-shirt', 'jeans', 'dress'],
    '塞进牛仔裤里是利落，套在吊带裙里是温柔，外面加一件衬衫，就能去上班。',
    '选的时候把手伸进去看：看不清指纹的厚度，才撑得住一个夏天。',
  ],
  [
    ['headphone', 'laptop'],
    '地铁里的轰鸣大多在低频，主动降噪正好擅长。人声还会留下一点，过马路时记得打开通透模式。',
  ],
  [
    ['leaf-fluttering-in-wind', 'teacup-without-handle', 'teapot'],
    '四点，山上还黑着，吴家的灯已经亮了。露水干之前要到茶园，太阳高了芽叶就老了。',
    '爷爷看火，父亲炒茶，他在旁边学了十二年。现在他把每一锅的温度记在本子上，也记下那天的风。',
  ],
]

/**
 * Here `cat` is an id of `topicCats`. A `layout` of 1 gets a cover 300 high and 0 one of 460, both
 * 660 wide.
 */
const more: [
  cat: number,
  title: string,
  drawing: string,
  layout: 0 | 1,
  about: string[],
  ...text: string[],
][] = [
  [
    1,
    '一篮菌菇，三道快手菜',
    'brown-mushroom',
    0,
    ['brown-mushroom', 'leafy-green'],
    '大火快炒，盐最后放，菌菇才不出水。剩下的撕成条，和青菜一起下面。',
  ],
  [
    1,
    '草莓季的最后一块蛋糕',
    'shortcake',
    1,
    ['strawberry', 'shortcake'],
    '奶油打到刚刚能立住就停手。草莓擦干再放，蛋糕第二天也不会塌。',
  ],
  [
    1,
    '把菠萝放进晚饭里',
    'pineapple',
    0,
    ['pineapple', 'potato'],
    '酸甜最能解腻。切小块和肉一起炒，关火前再放，香气还在。',
  ],
  [
    2,
    '冷萃的三种喝法，给夏天的下午',
    'cup-with-straw',
    1,
    ['cup-with-straw', 'hot-beverage'],
    '兑牛奶是拿铁，兑苏打是气泡，兑椰子水是假期。冰块要大，化得慢。',
  ],
  [
    2,
    '微醺的桂花，配什么小菜',
    'sake',
    0,
    ['sake', 'peanuts'],
    '温到四十度，桂花的香就散开了。一碟盐焗坚果足够。',
  ],
  [
    2,
    '一壶红茶的下午',
    'teapot',
    0,
    ['teapot', 'croissant'],
    '正山小种有松烟和桂圆的味道，配黄油可颂刚刚好。',
  ],
  [
    3,
    '睡前半小时，点一支蜡烛',
    'candle',
    1,
    ['candle', 'books'],
    '第一次点燃时，等整个表面都化开再熄灭，之后就不会烧出一个坑。',
  ],
  [
    3,
    '周末整理，从三只篮子开始',
    'basket',
    0,
    ['basket'],
    '常用的、偶尔用的、要送走的。一只篮子满了就停下来喝杯茶。',
  ],
  [
    3,
    '骑车去上班的第一个月',
    'bicycle',
    1,
    ['bicycle', 'backpack'],
    '七公里，二十五分钟，比地铁快五分钟。第二周开始，早饭都变香了。',
  ],
  [
    3,
    '写手账的人，在写什么',
    'notebook',
    0,
    ['notebook', 'books'],
    '今天吃了什么，遇见了谁，一件小小的好事。三行就够了。',
  ],
  [
    4,
    '通勤包里都装了什么',
    'handbag',
    0,
    ['handbag', 'headphone'],
    '电脑、耳机、一本没看完的书。好的托特包放在地上自己会站着。',
  ],
  [
    4,
    '第一双跑鞋怎么选',
    'running-shoe',
    1,
    ['running-shoe'],
    '下午去试，脚会比早上大一点。前面留一个拇指的空，后跟不滑。',
  ],
  [
    5,
    '胶片相机新手的第一卷',
    'camera',
    1,
    ['camera'],
    '晴天光圈八，阴天五点六。别急着看结果，这正是它的好处。',
  ],
  [
    5,
    '轻薄本用三年不卡的习惯',
    'laptop',
    0,
    ['laptop'],
    '每周关一次机，桌面少放文件，电量留在二十到八十之间。',
  ],
  [
    6,
    '木头在他手里会说话',
    'wood',
    1,
    ['spoon', 'handbag'],
    '一把勺子要刻四个小时。胡桃木的纹路不听话，他就顺着它走。',
  ],
]

/**
 * Goes through the groups in order, so `at + 1` gives the same category id as in `topicCats`.
 */
const known: DemoTopic[] = topics.flatMap(({ list }, at) =>
  list.map((topic) => {
    // Ids count from 1 and the list from 0: topic "3" reads `told[2]`. Each imported topic needs
    // an entry there, or taking `undefined` apart throws while the module loads.
    const [about, ...text] = told[Number(topic.id) - 1]!
    // The count is of drawings named, so it can be higher than the number of goods that
    // `contentOf` finds on sale.
    return { ...topic, cat_id: at + 1, about, text, goods_count: about.length }
  }),
)
/**
 * Ten known topics give the first added one id 11, which is unique as long as the known ids run
 * from 1 without gaps. The read count is worked out from the position, so it is the same at each
 * start: position 6 gives 180 + 3702 % 3200 = 682.
 */
export const allTopics: DemoTopic[] = [
  ...known,
  ...more.map(([cat_id, title, drawing, layout, about, ...text], at) => ({
    id: known.length + at + 1,
    title,
    cover_pic: `/pictures/${drawing}.svg?w=660&h=${layout ? 300 : 460}`,
    read_count: 180 + ((at * 617) % 3200),
    layout,
    cat_id,
    about,
    text,
    goods_count: about.length,
  })),
]

/**
 * Prices are kept in hundredths, so 1990 is shown as 19.9, without a closing zero.
 */
const goodsCard = ({ id, name, drawing, price }: Goods) =>
  `<p><a href="/pages/goods/goods?id=${id}" style="display:flex;align-items:center;gap:12px;padding:10px;border-radius:12px;background:#f5f5f6;text-decoration:none"><img src="/pictures/${drawing}.svg" alt="" width="72" height="72" style="border-radius:8px"><span style="color:#222426">${name}<br><b style="color:#d42d17">￥${price / 100}</b></span></a></p>`

/** The text as the mall's staff would have written it, with its goods in between. */
export function contentOf({ cover_pic, text, about }: DemoTopic, onSale: Goods[]) {
  // A drawing that no goods on sale have adds an empty list and so drops out. Where several goods
  // share a drawing, the first is taken.
  const goods = about.flatMap((drawing) => onSale.find((each) => each.drawing === drawing) ?? [])
  // The text needs at least one paragraph, since `first` is put into the page without a check.
  const [first, ...others] = text.map((words) => `<p>${words}</p>`)
  // The first goods found follow the opening paragraph and the others close the text. With no
  // goods both slices are empty and only the picture and the words remain.
  return `<p><img src="${cover_pic}" alt="" style="border-radius:12px"></p>${first}${goods.slice(0, 1).map(goodsCard).join('')}${others.join('')}${goods.slice(1).map(goodsCard).join('')}`
}
