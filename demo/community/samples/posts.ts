/*
 * Holds the board's sample posts as short tuples, which addPosts in board.ts turns into stored
 * posts. A tuple has no id or time: both come from its place in the list, as do its visitors and
 * remarks. Index 0 becomes post 10500, written 1.3 hours ago, and each later one is five hours
 * older. A post put in the middle therefore moves the id and age of all that follow.
 */
import { clip } from '../../mall/video'

/**
 * What a post may have beyond its text; whatever is left out becomes an empty list, an empty
 * address or a visible post. Each text in `goods` must occur in the name of some goods, since
 * addPosts reads the id of the first match without checking.
 */
interface More {
  /**
   * Names of drawings, without folder or ending: 'tomato' becomes /pictures/tomato.svg. A single
   * picture is asked for at 720 by 540, several at 720 by 720 each.
   */
  pictures?: string[]
  /**
   * Takes its type from clip's first parameter, so the two can't drift apart. Where it is set, the
   * clip becomes the only image and `pictures` is passed over.
   */
  video?: Parameters<typeof clip>[0]
  /** Some of the name is enough. */
  goods?: string[]
  address?: string
  /**
   * readablePost then finds the post only for its writer and refuses everybody else.
   */
  hidden?: boolean
}
/**
 * An empty title is allowed, as in the post with the bakery clip. `more` may be missing
 * altogether, because addPosts puts an empty object in its place.
 */
type Line = [cart_id: number, member_id: number, title: string, content: string, more?: More]

/**
 * These are category ids from createBoard and must change with them. Category 2 is the one whose
 * posts show an order, and 6 accepts only member 109, who writes both keeper posts here.
 */
const [bought, cooked, grown, neighbours, keeper] = [2, 3, 4, 5, 6]

/** What people have written on the board, newest first. */
export const posts: Line[] = [
  [
    bought,
    104,
    '草莓季的第一箱',
    '早上九点到的，冰袋还没化。每一颗都裹着泡沫套，没有压坏的。奶香味特别明显，孩子一口气吃了半盒，剩下的准备做蛋糕。',
    {
      pictures: ['strawberry', 'shortcake', 'basket'],
      goods: ['99草莓', '奶油蛋糕'],
      address: '洛阳市洛龙区云起小区',
    },
  ],
  [
    cooked,
    106,
    '十五分钟的早餐',
    '可颂回炉三分钟，夹一片火腿和煎蛋，再来一杯热牛奶。周一也没那么难起床了。',
    { pictures: ['croissant'], goods: ['黄油可颂'] },
  ],
  [
    grown,
    105,
    '种了四十天的小番茄',
    '窗台朝南，每天浇一次水，三天施一次薄肥。今天摘了第一碗，皮薄汁多，比买的甜。',
    { pictures: ['tomato', 'potted-plant', 'seedling', 'sun'], address: '洛阳市西工区王城大道' },
  ],
  [cooked, 107, '', '在烤箱门口蹲了二十分钟，看面包一点点长高，比看剧还上头。', { video: 'bakery' }],
  [
    neighbours,
    108,
    '小区团长在吗',
    '三栋想拼一箱阳光玫瑰，还差两户，晚上八点前回我就行，明天中午一起到。',
    { goods: ['阳光玫瑰'], address: '云起小区3栋' },
  ],
  [
    bought,
    103,
    '给爸妈买的坚果到了',
    '一人一包，上班路上就吃完了。老爸说比上次超市买的脆，让我再囤两箱。',
    { pictures: ['peanuts', 'chestnut'], goods: ['每日坚果'] },
  ],
  [
    keeper,
    109,
    '周三到周五提前打烊',
    '店里换冷柜，这三天晚上七点关门。要自提的朋友早点来，实在赶不及的给我留言，我放在门口保温箱里。',
    { address: '青禾生鲜·洛龙店' },
  ],
  [
    grown,
    109,
    '九宫格记录一盆薄荷',
    '从两片叶子到泡茶自由，一共九周，每周拍一张。剪下来的枝子插在水里又能活，需要的邻居来拿。',
    {
      pictures: [
        'seedling',
        'herb',
        'leafy-green',
        'potted-plant',
        'four-leaf-clover',
        'teacup-without-handle',
        'leaf-fluttering-in-wind',
        'sun',
        'droplet',
      ],
    },
  ],
  [
    cooked,
    104,
    '香菇滑鸡，一个锅就够',
    '鲜香菇撕成块，比切的入味。鸡腿肉腌二十分钟，下锅煎到金黄再焖。汤汁别收太干，拌饭绝了。',
    { pictures: ['pot-of-food', 'brown-mushroom'], goods: ['鲜香菇'] },
  ],
  [
    bought,
    107,
    '咖啡豆开箱',
    '耶加雪菲，浅烘。手冲九十二度，粉水比一比十五，花香比预想的还要明显。',
    { pictures: ['hot-beverage', 'teapot'], goods: ['耶加雪菲'] },
  ],
  [neighbours, 106, '捡到一把钥匙', '二号门旁边的长椅上，蓝色小熊挂件。已经放在门卫那里了。'],
  [
    cooked,
    105,
    '老郑的面食课：韭菜盒子',
    '烫面用八十度的水，醒够半小时，皮才软。馅里放一勺虾皮，不用再加味精。',
    { pictures: ['dumpling', 'leafy-green', 'egg'] },
  ],
  [
    bought,
    108,
    '一颗西瓜八斤三两',
    '上秤了，真没少。刀尖刚碰到就裂开，沙瓤，籽也少。冰两个小时最好吃。',
    { pictures: ['watermelon'], goods: ['麒麟西瓜'] },
  ],
  [
    grown,
    104,
    '辣椒开花不结果？',
    '试试用棉签给它授粉，早上九点前后花粉最多。我家这盆试了三天，已经挂了七个小辣椒。',
    { pictures: ['hot-pepper', 'blossom'] },
  ],
  [cooked, 103, '', '加班回来煮碗面，卧两个蛋，撒一把葱花。人间值得。', { pictures: ['steaming-bowl'] }],
  [
    bought,
    106,
    '第三次回购上海青',
    '根都是干净的，没有黄叶。清炒两分钟出锅，糖糖现在主动要青菜吃。',
    { pictures: ['leafy-green'], goods: ['有机上海青'] },
  ],
  [
    neighbours,
    109,
    '周末有人一起去湿地看鸟吗',
    '周六早上六点半在南门集合，望远镜我有两个。带热水和帽子，九点半回来还能赶上早市。',
    { pictures: ['duck', 'bird'], address: '伊水湿地公园' },
  ],
  [
    bought,
    105,
    '龙井今年来得早',
    '头一泡倒掉太可惜，我是直接喝的。玻璃杯、八十五度，看着叶子一根根站起来。',
    { pictures: ['teacup-without-handle'], goods: ['明前龙井'] },
  ],
  [cooked, 109, '蓝莓酸奶杯', '一层麦片一层酸奶，蓝莓最后放。做给怕胖的自己。', { goods: ['云南蓝莓'] }],
  [grown, 108, '阳台称重比赛', '胡萝卜一根，四十二克。谁比我小？', { pictures: ['carrot'] }],
  [
    bought,
    104,
    '水蜜桃到货提醒',
    '别急着进冰箱，常温放一天半，轻轻一捏有点软就可以吸着吃了。',
    { pictures: ['peach', 'basket'], goods: ['水蜜桃'] },
  ],
  [
    cooked,
    107,
    '土豆的一百种吃法之三',
    '切片，刷油，撒孜然和盐，空气炸锅一百八十度十五分钟。',
    { goods: ['小土豆'] },
  ],
  [
    neighbours,
    104,
    '楼下的猫生了四只',
    '都是橘的。已经放了纸箱和旧毛巾，路过的时候声音小一点。',
    { pictures: ['cat'] },
  ],
  [
    bought,
    109,
    '椰青自己开',
    '送的开椰器真的能用，转三圈就通。喝完把椰肉刮下来炖鸡，一点都不浪费。',
    { pictures: ['coconut', 'pot-of-food'], goods: ['海南椰青'] },
  ],
  [
    grown,
    106,
    '和孩子一起发豆芽',
    '黑布盖好，一天冲两次水，第五天就能吃。比讲十遍植物课都管用。',
    { pictures: ['seedling'] },
  ],
  [cooked, 108, '冷萃加椰青', '一比一，不用加糖。夏天的命是它给的。', { goods: ['冷萃咖啡液', '海南椰青'] }],
  [
    bought,
    103,
    '第一次买手工可颂',
    '层数数不清，掉渣也数不清。下次在阳台吃。',
    { pictures: ['croissant'], goods: ['黄油可颂'], hidden: true },
  ],
  [bought, 107, '芒果够甜', '切的时候留一点皮，翻过来就是花。', { pictures: ['mango'], goods: ['大芒果'] }],
  [
    grown,
    105,
    '生菜可以割三茬',
    '从外往里掰叶子，别动芯，两周又是一盆。',
    { pictures: ['leafy-green', 'potted-plant'] },
  ],
  [
    cooked,
    106,
    '娃娃菜蒸粉丝',
    '蒜蓉先炸一半，留一半生的，香味有两层。',
    { pictures: ['broccoli'], goods: ['高山娃娃菜'] },
  ],
  [
    bought,
    108,
    '黑巧克力配红酒',
    '一小块就够，慢慢化开。',
    { pictures: ['chocolate-bar'], goods: ['70%黑巧克力'] },
  ],
  [
    keeper,
    109,
    '新鲜到店时间表',
    '叶菜每天早上六点，菌菇周二和周五，水果看天气。想要头一拨的可以提前一晚下单。',
  ],
  [
    bought,
    106,
    '胡萝卜带泥更耐放',
    '裹一张报纸放阴凉处，半个月都不蔫。',
    { pictures: ['carrot'], goods: ['沙地胡萝卜'] },
  ],
  [grown, 103, '我的第一盆多肉', '店员说少浇水，我就忘了它一个月，居然胖了。', { pictures: ['cactus'] }],
]
