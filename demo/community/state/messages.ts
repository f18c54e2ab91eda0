/*
 * Keeps the messages between members and lets the other side answer. Everything lives in one list;
 * a conversation is the part of it between two members, in either direction.
 */
import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'

/** What one member has written to another, newest last. */
export interface Message {
  id: number
  from: number
  to: number
  text: string
  time: number
  seen: boolean
}

export const between = ({ community: { messages } }: State, one: number, other: number) =>
  messages.filter(({ from, to }) => (from === one && to === other) || (from === other && to === one))

/**
 * Counts what was sent to this member; without `from`, or with 0, from everybody.
 */
export const unreadMessages = ({ community: { messages } }: State, member_id: number, from?: number) =>
  messages.filter((each) => each.to === member_id && !each.seen && (!from || each.from === from)).length

export function write(state: State, from: number, to: number, text: string) {
  state.community.messages.push({ id: state.newId(), from, to, text, time: state.now(), seen: false })
}

const answers = ['在的在的！', '哈哈好呀', '那就这么说定了', '等我一下，马上回你', '收到，谢谢～']

/** The other one reads it, and writes back. */
export function answerSoon(state: State, from: number, to: number) {
  later(state, 6, () => {
    // Looked up inside the callback, so messages written before it runs are marked and counted
    // too. With 7 in the talk, 7 % 5 picks the third answer.
    const said = between(state, from, to)
    for (const message of said) if (message.to === to) message.seen = true
    write(state, to, from, answers[said.length % answers.length]!)
  })
}
