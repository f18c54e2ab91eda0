import type { LiveApplication, RealNameRecord } from '../../../src/shell/api/live/anchor'
import type { State } from '../../mall/state'
import { later } from '../../mall/state/later'
import { openRoom } from './rooms'

/** Somebody who goes live, or has asked to. */
export interface Anchor extends Omit<LiveApplication, 'cat_id' | 'status' | 'status_desc'> {
  id: number
  member_id: number
  cat_id: number
  /** 0 waits for the office, 1 admitted, 2 refused. */
  status: number
  status_desc: string
  /** What has been on sale in the anchor's rooms, and from when until when. */
  shelf: { goods_id: number; from: number; until?: number }[]
}

type Identity = RealNameRecord & { member_id: number }

export const createAnchors = () => ({
  anchors: [] as Anchor[],
  identities: [] as Identity[],
  /** The orders whose commission has been settled. */
  settled: new Set<number>(),
})

const DECIDES_AFTER = 10

/** The office looks at an identity card, and then at the person who wants to go live. */
export function proveIdentity(state: State, sent: Omit<Identity, 'is_real'>) {
  const { live } = state
  const identity = { ...sent, is_real: 2 }
  live.identities = [...live.identities.filter(({ member_id }) => member_id !== sent.member_id), identity]
  later(state, DECIDES_AFTER, () => decideIdentity(identity, true))
}
export function decideIdentity(identity: Identity, agreed: boolean) {
  if (identity.is_real === 2) identity.is_real = agreed ? 1 : 3
}

type Asked = Pick<Anchor, 'cat_id' | 'desc' | 'member_id' | 'mobile' | 'name' | 'nickname'>
export function askToGoLive(state: State, asked: Asked) {
  const before = state.live.anchors.find(({ member_id }) => member_id === asked.member_id)
  const anchor = Object.assign(before ?? { id: state.newId(), shelf: [] }, asked, {
    status: 0,
    status_desc: '',
  })
  if (!before) state.live.anchors.push(anchor)
  later(state, DECIDES_AFTER, () => admitAnchor(state, anchor))
}

/** Who is admitted is on air at once. */
export function admitAnchor(state: State, anchor: Anchor) {
  if (anchor.status !== 0) return
  anchor.status = 1
  state.members.find(({ id }) => id === anchor.member_id)!.is_anchor = 1
  openRoom(state, anchor)
}

export const isShown = ({ shelf }: Anchor, goods_id: number) =>
  shelf.some((each) => each.goods_id === goods_id && !each.until)
