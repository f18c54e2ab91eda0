/*
 * Fills the feed with sample articles, replies and likes. The texts stand in two tables, written
 * and answers, which are tied together by the opening words of an article. addFeedArticles walks
 * through written from the oldest to the newest and turns ages in hours into times before
 * state.now(), so the samples look recent whenever they are made. Members have to be in the state
 * beforehand, because the likes are dealt out among them. No random numbers are used, so the same
 * members give the same likes.
 */
import type { State } from '../../mall/state'
import { clip } from '../../mall/video'
import type { Article } from '../state/feed'

const HOUR = 3_600_000
/**
 * The keys are the short names used in written. The code is what the feed compares with the chosen
 * city, so a wrong one hides the article from its city.
 */
const cities: Record<string, Article['city']> = {
  洛阳: { code: 410300, name: '洛阳市' },
  杭州: { code: 330100, name: '杭州市' },
  成都: { code: 510100, name: '成都市' },
  西安: { code: 610100, name: '西安市' },
}

interface More {
  /** Drawings, one a picture; "a+b" are two in one. */
  pics?: string
  /**
   * Takes its type from the parameter of clip, so a name that clip doesn't accept fails to
   * compile.
   */
  video?: Parameters<typeof clip>[0]
  topic?: number
  /**
   * The id of the goods shown with the article, 0 when left out.
   */
  goods?: number
  /**
   * Puts the article in the tab of staff choices and also makes more readers like it, six
   * remainders out of eleven instead of two.
   */
  hot?: boolean
  city?: string
}
/** Who wrote it, how many hours ago, and what. The newest stand first. */
const written: [member_id: number, hours: number, content: string, more?: More][] = [
  [
    98,
    0.1,
    '四十分钟三菜一汤，今天的主角是番茄牛腩。火候到了，汤汁浓得能挂勺。',
    {
      pics: 'pot-of-food tomato cooked-rice',
      topic: 1,
      goods: 40,
      hot: true,
      city: '洛阳',
    },
  ],
  [
    97,
    0.6,
    '给老客户补做的第三把勺子，木头还是同一块胡桃木的边料。用久了会越来越润。',
    { pics: 'spoon+wood', goods: 41, topic: 2, city: '洛阳' },
  ],
  [
    99,
    1.4,
    '阳台的郁金香全开了！早上推开窗的那一下，觉得这个冬天没有白等。',
    {
      pics: 'tulip sunflower cherry-blossom potted-plant hibiscus bouquet rose blossom herb',
      topic: 3,
      hot: true,
      city: '杭州',
    },
  ],
  [
    102,
    2.2,
    '沿着城墙骑了一圈，十四公里，正好赶上落日。',
    { video: 'travel', topic: 4, goods: 47, city: '西安' },
  ],
  [95, 3, '周末在河边支起帐篷，什么也不做，听水声。', { pics: 'camping', goods: 45, topic: 4, city: '洛阳' }],
  [
    101,
    4.5,
    '今天的练习只有一件事：把呼吸放慢。\n吸气四拍，停两拍，呼气六拍。做十次，再去开会。',
    { city: '成都' },
  ],
  [100, 5.2, '天没亮就到了，等了三个小时，就这一条。值了。', { pics: 'fish+fishing-pole', city: '洛阳' }],
  [
    98,
    8,
    '有人问牛肉汤面怎么才不柴：冷水下锅，水开后只留一个小泡，盐最后放。就这三句。',
    {
      pics: 'steaming-bowl cut-of-meat',
      topic: 1,
      hot: true,
    },
  ],
  [99, 10, '新杯子到了。月白色，握在手里刚刚好。', { pics: 'teacup-without-handle', goods: 51, topic: 2 }],
  [
    95,
    14,
    '第一次自己烤可颂，分层不算完美，但厨房里全是黄油的味道。下次把发酵温度再调低两度，应该会更蓬。',
    {
      pics: 'croissant butter baguette-bread hot-beverage',
      topic: 1,
      goods: 24,
      hot: true,
      city: '洛阳',
    },
  ],
  [97, 18, '新到的樱桃木，闻起来有一点甜。先放半个月，让它习惯这里的天气。', { pics: 'wood', city: '洛阳' }],
  [
    102,
    22,
    '地铁坐到终点站，出来是一片麦田。',
    {
      pics: 'sheaf-of-rice sunrise-over-mountains',
      topic: 4,
      goods: 36,
      hot: true,
      city: '西安',
    },
  ],
  [
    101,
    26,
    '把手机留在家里散步的第七天。发现楼下那棵树原来是银杏。',
    { pics: 'fallen-leaf', topic: 3, hot: true },
  ],
  [98, 30, '一锅焖土豆，连皮一起吃。', { pics: 'potato', goods: 16, topic: 1, city: '洛阳' }],
  [100, 33, '鱼没钓到，捡了一袋垃圾回来。河边是大家的。', { hot: true, city: '洛阳' }],
  [
    95,
    38,
    '书架终于整理完了，按颜色排的。不好找，但是好看。',
    { pics: 'books open-book', goods: 48, topic: 2 },
  ],
  [99, 44, '画了一只不太高兴的猫。它说它今天不想营业。', { pics: 'black-cat+artist-palette', hot: true }],
  [
    102,
    50,
    '老城的早市，六点半，最热闹的时候。',
    { pics: 'shopping-bags carrot ear-of-corn egg', topic: 4, city: '西安' },
  ],
  [97, 55, '新茶盘试水：慢慢倒完一壶，桌面还是干的。', { video: 'tea', hot: true, city: '洛阳' }],
  [98, 62, '给加班的人：十分钟的葱油拌面，比外卖快。', { pics: 'spaghetti', topic: 1, hot: true }],
  [95, 70, '仙人掌开花了。养了三年，我以为它早就不想理我了。', { pics: 'cactus', goods: 39, topic: 3 }],
  [101, 78, '早起的人有整座城市。', { pics: 'sunrise', city: '成都' }],
  [100, 85, '分享一个绑钩的办法：绕七圈，沾点水再拉紧，不伤线。', { pics: 'fishing-pole hook', hot: true }],
  [99, 92, '把旧毛衣拆了，织成杯套。', { pics: 'yarn hot-beverage', topic: 2, hot: true }],
  [102, 100, '下雪了，钟楼安静得像另一座城。', { pics: 'snowflake+snowman', city: '西安' }],
  [95, 110, '雨天适合手冲。水温九十二度，等它滴完，雨也小了。', { pics: 'hot-beverage umbrella', goods: 21 }],
  [98, 120, '冰箱清空日：剩什么吃什么，居然凑出一桌。', { pics: 'bento-box', topic: 1, hot: true }],
  [97, 132, '把木屑留给了楼下养仓鼠的小朋友。', { pics: 'hamster+wood', city: '洛阳' }],
  [101, 145, '晚上十点以后不看消息。第三十天，睡眠好了很多。', { topic: 3, hot: true }],
  [99, 160, '去看了一个很小的展，只有十二幅画，看了两个小时。', { pics: 'framed-picture', city: '杭州' }],
  [100, 175, '教孙子认鱼，他说这条像我。', { pics: 'blowfish', city: '洛阳' }],
  [
    95,
    190,
    '换了双跑鞋，五公里快了一分钟。也可能是风的功劳。',
    { pics: 'running-shoe', goods: 31, hot: true },
  ],
  [102, 210, '在终南山脚下喝到一杯好茶。', { pics: 'teapot mountain', goods: 18, topic: 4, city: '西安' }],
  [98, 230, '葡萄洗干净冻起来，就是最简单的冰棒。', { pics: 'grapes ice', goods: 10, hot: true }],
  [97, 250, '有人把九年前买的碗寄回来保养，还附了一封信。', { pics: 'bowl-with-spoon envelope', topic: 2 }],
  [99, 275, '蜡烛点完的小罐子，正好种一棵多肉。', { pics: 'candle potted-plant', goods: 38, topic: 3 }],
  [101, 300, '在茶馆坐了一下午，听了三个故事。', { pics: 'teacup-without-handle', city: '成都' }],
  [100, 330, '今年第一次下水，水温十一度。', { pics: 'water-wave', city: '洛阳' }],
  [95, 360, '奶奶寄来的土鸡蛋，每一颗都用报纸包着。', { pics: 'egg+newspaper', hot: true }],
  [102, 400, '火车上看到的云。', { pics: 'train+cloud' }],
  [98, 440, '第一次做龙虾，比想象中简单，比想象中贵。', { pics: 'lobster', goods: 50, topic: 1, hot: true }],
  [99, 520, '新年计划：少买一点，多用一点。', { topic: 2 }],
]

/** What others answer below an article; a text below another one answers that. */
type Answer = [member_id: number, text: string, answers?: Answer[]]
/**
 * Each key must be the exact beginning of an article's content. If that text is edited and the key
 * isn't, the replies silently disappear.
 */
const answers: Record<string, Answer[]> = {
  四十分钟三菜一汤: [[95, '看饿了，求牛腩的做法！', [[98, '冷水下锅焯一遍，再小火一个半小时。']]]],
  周末在河边: [
    [
      98,
      '下次叫上我，我负责吃的。',
      [
        [95, '说定了！'],
        [99, '那我负责拍照。', [[95, '都来都来。']]],
        [100, '我负责鱼。'],
        [98, '老周，上次你也是这么说的。'],
      ],
    ],
    [102, '这是洛河边吗？看着好安静。', [[95, '对，往上游走二十分钟就没人了。']]],
    [97, '帐篷颜色好看。'],
  ],
  阳台的郁金香: [
    [95, '哪个品种？这个颜色也太温柔了。'],
    [101, '春天到你家了。'],
  ],
  第一次自己烤可颂: [
    [98, '分层已经很好了，我第一次烤成了面包片。'],
    [99, '闻到了！'],
  ],
  仙人掌开花了: [[99, '它只是比较慢热。']],
  画了一只不太高兴的猫: [
    [95, '今天的我。'],
    [102, '可以当头像吗？', [[99, '拿去用。']]],
  ],
  天没亮就到了: [[98, '这条做汤正好。']],
  把手机留在家里: [[95, '我也想试试，从十分钟开始。']],
}

/**
 * A picture that stands alone is asked for at 800 by 600; several together keep their own size.
 */
const pictureOf = (name: string, alone: boolean) => `/pictures/${name}.svg${alone ? '?w=800&h=600' : ''}`

export function addFeedArticles(state: State) {
  const { articles, replies, likes } = state.community
  // Member 96 is kept out of the sample likes.
  const readers = state.members.filter(({ id }) => id !== 96)

  // Reversed, so the newest article is stored last, as post_publish would leave it. place counts
  // from the oldest, which is 0.
  for (const [place, [member_id, hours, content, more = {}]] of written.toReversed().entries()) {
    const { pics = '', video, topic = 0, goods = 0, hot = false, city = '' } = more
    // Splitting an empty text gives one empty name, which would become a broken picture; the
    // filter removes it.
    const drawings = pics.split(' ').filter(Boolean)
    const id = state.newId()
    const time = state.now() - hours * HOUR
    articles.push({
      id,
      member_id,
      time,
      content,
      is_hot: hot,
      pics: drawings.map((name) => pictureOf(name, drawings.length === 1)),
      video_url: video ? clip(video) : '',
      topic_id: topic,
      goods_id: goods,
      city: cities[city],
      address_show: true,
    })

    // What belongs to articles older than twelve hours counts as read, so just the recent ones add
    // to the unread numbers.
    const seen = hours > 12
    // Turns a share of the article's age into a time: 0 is when it was written and 1 is now. For
    // one ten hours old, 0.5 means five hours ago. Shares below 1 keep replies out of the future.
    const after = (share: number) => time + hours * HOUR * share
    // Calls itself for the answers below a reply. The reply is made first because its new id is
    // the parent_id of those answers.
    const add = ([by, text, below = []]: Answer, parent_id: number, share: number) => {
      const reply = {
        id: state.newId(),
        article_id: id,
        parent_id,
        member_id: by,
        text,
        time: after(share),
        seen,
      }
      replies.push(reply)
      // Places an answer between its parent and 0.9, in steps of an eighth. Below a reply at 0.2,
      // the first answer falls at 0.2 + 0.7 / 8 = 0.2875 and the second at 0.375. So an answer is
      // always later than what it answers.
      below.forEach((answer, at) => add(answer, reply.id, share + (0.9 - share) * ((at + 1) / 8)))
    }
    const start = Object.keys(answers).find((text) => content.startsWith(text))
    // Replies directly below the article have parent 0 and come at 0.2, 0.35, 0.5 and so on. A
    // seventh would pass 1 and lie in the future.
    if (start) answers[start]!.forEach((answer, at) => add(answer, 0, 0.2 + at * 0.15))

    // Spreads likes evenly but repeatably, and never gives authors their own. Reader 95 at place 0
    // has 665 % 11 = 5, which is enough for a hot article and too much for another.
    const fans = readers.filter(
      (reader) => reader.id !== member_id && (reader.id * 7 + place) % 11 < (hot ? 6 : 2),
    )
    for (const { id: reader } of fans)
      likes.push({ article_id: id, reply_id: 0, member_id: reader, time: after(0.5), seen })
  }
}
