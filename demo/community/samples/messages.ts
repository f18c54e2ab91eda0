/*
 * Writes the talks of member 95 into the message list as single messages. A leading ">" decides
 * the direction and is cut from the text; every other line was sent to 95.
 */
import type { State } from '../../mall/state'

const HOUR = 3_600_000
const MEMBER = 95

/** With whom 简小渔 talks, and how long ago they said so, the last first. What begins with ">" she wrote herself. */
const talks: [other: number, hours: number, said: string[], unread?: number][] = [
  [
    98,
    0.2,
    [
      '小渔，上次说的番茄牛腩做了吗？',
      '>做了做了，就是牛腩没炖烂',
      '冷水下锅，水开再焖一个半小时，中间别加凉水',
      '>原来如此！我一看干了就加了一碗凉水',
      '那肉就紧了，下次记得加开水',
      '>记住了',
      '番茄要分两次放，第一次炒出沙，第二次出锅前十分钟放',
      '>这样汤里还能看到番茄',
      '对，颜色也好看',
      '>明天周六，我再试一次',
      '要不要我把用的那口锅发给你？',
      '>要！我的锅总是粘底',
      '就是商城里那口，开小火慢慢来就不粘',
      '>好，我去看看',
      '做好了记得拍照，我去给你点赞',
      '对了，香叶别放多，两片就够',
    ],
    2,
  ],
  [97, 3, ['>师傅，勺子还能再做一把吗？', '可以，胡桃木的边料刚好还有一块', '下周三寄出']],
  [99, 9, ['郁金香的球根给你留了五个', '>太好了！我拿薄荷跟你换'], 0],
  [102, 20, ['周末去不去河边？', '>去，我带帐篷', '那我带锅'], 1],
  [101, 30, ['>阮老师，今天的早课我能来吗', '来，六点半，带条毯子']],
  [100, 52, ['钓到一条三斤的，晚上给你送半条'], 1],
  [103, 76, ['>你的可颂是在哪买的', '商城里搜手工黄油可颂就有']],
  [104, 98, ['你帖子里那只碗真好看', '>陶艺课自己做的，歪的哈哈']],
  [105, 123, ['小番茄的苗你要几棵？', '>两棵就够啦']],
  [106, 150, ['谢谢你送的绘本，糖糖天天要听']],
  [107, 171, ['>咖啡豆要磨多粗？', '跟白砂糖差不多']],
  [108, 196, ['葡萄拼单成功，明天中午到']],
  [109, 220, ['薄荷枝子泡好了，随时来拿']],
]

export function addMessages(state: State) {
  const { messages } = state.community
  for (const [other, hours, said, unread = 0] of talks)
    said.forEach((line, at) => {
      const own = line.startsWith('>')
      // Lines are a minute apart, and the last stands a minute before `hours` ago: the 16 lines at
      // 0.2 hours run from 28 to 13 minutes ago. With `unread` 2, only indexes 14 and 15 are
      // unseen.
      messages.push({
        id: state.newId(),
        from: own ? MEMBER : other,
        to: own ? other : MEMBER,
        text: line.replace(/^>/, ''),
        time: state.now() - HOUR * hours - (said.length - at) * 60_000,
        seen: at < said.length - unread,
      })
    })
  // The talks are listed newest first, but the stored list must be newest last.
  messages.sort((a, b) => a.time - b.time)
}
