/*
 * Builds the tools of the rich text editor as plain data, grouped by kind and row. Small factories
 * turn a label, a drawing and a tag, side or colour into a tool whose `run` acts on the Squire
 * editor handed to it. No editor is kept here, so one set of tools serves whichever is open.
 */
import type Squire from 'squire-rte'

/** Something to be done with the chosen text, drawn as a letter in its own style, as lines, or in its colour. */
interface Tool {
  label: string
  sign?: string
  style?: string
  lines?: string
  color?: string
  /**
   * Alignments and colours leave this out, so a caller must allow for its absence.
   */
  isOn?: (editor: Squire) => boolean
  run: (editor: Squire) => unknown
}

/** The first tag is given; texts that were written elsewhere may stand in the others. */
function format(label: string, sign: string, style: string, ...tags: string[]): Tool {
  const isOn = (editor: Squire) => tags.some((tag) => editor.hasFormat(tag))
  return {
    label,
    sign,
    style,
    isOn,
    run(editor) {
      // Text counts as formatted if one of the tags is found, so all of them have to go: with `B`
      // and `STRONG`, bold that came as `STRONG` would outlast the removal of `B` alone. Plain
      // text gets `B`.
      if (isOn(editor)) for (const tag of tags) editor.changeFormat(null, { tag })
      else editor.changeFormat({ tag: tags[0]! })
    },
  }
}
const list = (
  label: string,
  lines: string,
  tag: string,
  make: 'makeOrderedList' | 'makeUnorderedList',
): Tool => ({
  label,
  lines,
  isOn: (editor) => editor.hasFormat(tag),
  // The tag is looked up at the moment of the tap. Inside an `OL` the ordered tool takes the list
  // away; inside a `UL` it finds no `OL` and makes an ordered one.
  run: (editor) => editor[editor.hasFormat(tag) ? 'removeList' : make](),
})
const align = (label: string, side: string, lines: string): Tool => ({
  label,
  lines,
  run: (editor) => editor.setTextAlignment(side),
})
const inks = {
  黑色: '#222426',
  灰色: '#888c94',
  红色: '#d42d17',
  橙色: '#e67700',
  绿色: '#127a48',
  蓝色: '#1c6dd0',
}
const grounds = { 黄色: '#fff3bf', 粉色: '#ffe3e3', 浅绿: '#d3f9d8', 浅蓝: '#d0ebff' }
/**
 * The kind goes before each name, as in 文字红色. The last tool passes null, which clears the colour.
 */
const colors = (
  kind: string,
  named: Record<string, string>,
  set: 'setTextColor' | 'setHighlightColor',
): Tool[] => [
  ...Object.entries(named).map(([name, color]) => ({
    label: `${kind}${name}`,
    color,
    run: (editor: Squire) => editor[set](color),
  })),
  { label: `${kind}默认`, sign: '无', run: (editor) => editor[set](null) },
]

const dots = 'M9 6h11M9 12h11M9 18h11M4 6h.01M4 12h.01M4 18h.01'
const numbers = 'M10 6h10M10 12h10M10 18h10M4 5l1.5-1v5M4 15h2.5l-2.5 4h3'

/** The tools by what they are for; each kind opens rows of its own. */
export const toolKinds: { name: string; lines: string; rows: Record<string, Tool[]> }[] = [
  {
    name: '排版',
    lines: 'M5 6V4h14v2M12 4v16M9 20h6',
    rows: {
      文字: [
        format('加粗', 'B', 'font-bold', 'B', 'STRONG'),
        format('倾斜', 'I', 'italic', 'I', 'EM'),
        format('下划线', 'U', 'underline', 'U', 'INS'),
        format('删除线', 'S', 'line-through', 'S', 'STRIKE', 'DEL'),
        format('下标', 'X₂', '', 'SUB'),
        format('上标', 'X²', '', 'SUP'),
      ],
    },
  },
  {
    name: '颜色',
    lines: 'M12 3s6 6.5 6 11a6 6 0 0 1-12 0c0-4.5 6-11 6-11zM9.5 14.5a2.5 2.5 0 0 0 2.5 2.5',
    rows: {
      文字: colors('文字', inks, 'setTextColor'),
      背景: colors('背景', grounds, 'setHighlightColor'),
    },
  },
  {
    name: '对齐',
    lines: 'M4 6h16M7 12h10M4 18h16',
    rows: {
      对齐: [
        align('左对齐', 'left', 'M4 6h16M4 12h10M4 18h13'),
        align('居中', 'center', 'M4 6h16M7 12h10M5 18h14'),
        align('右对齐', 'right', 'M4 6h16M10 12h10M7 18h13'),
      ],
    },
  },
  {
    name: '列表',
    lines: dots,
    rows: {
      列表: [
        list('有序列表', numbers, 'OL', 'makeOrderedList'),
        list('无序列表', dots, 'UL', 'makeUnorderedList'),
      ],
    },
  },
]
/**
 * Flattened twice, from kinds to rows to tools, in the order above.
 */
export const everyTool = toolKinds.flatMap(({ rows }) => Object.values(rows).flat())
