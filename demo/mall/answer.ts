import type { Mall } from '.'
import type { Answer, Entry } from '../../src/shell/api/entry'
import type { Member } from './state/people'

/** Parameters as they arrive: every value is a text, a picture is a file. */
type Sent<Params> = {
  [Key in keyof Params]: NonNullable<Params[Key]> extends File
    ? File
    : string | Extract<Params[Key], undefined>
}

/** Who asks, and where. */
export interface Call {
  mall: Mall
  /** Where the mall is reached, as "http://localhost:5180". */
  origin: string
  /** The mall store that the app serves. */
  store_id: number
  /** The signed-in member, if there is one. */
  visitor?: Member
  /** The signed-in member; without one the answer is 401. */
  member: Member
}

/** An accepted answer that says more than its data. */
export class Reply<Data, Extra = object> {
  constructor(
    readonly data: Data,
    readonly more: Partial<Answer<Data, Extra>>,
  ) {}
}

/** Thrown by a handler: the user is told `message`. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly data: unknown = null,
    readonly code = 1,
  ) {
    super(message)
  }
}

type Handler<Params, Data, Extra> = (sent: Sent<Params>, call: Call) => Data | Reply<Data, Extra>

/** Handlers stand in the same groups as the entries they answer, and are typed by them. */
export type Handlers<Table> = {
  [Key in keyof Table]?: Table[Key] extends Entry<infer Params, infer Data, infer Extra>
    ? Handler<Params, Data, Extra>
    : Handlers<Table[Key]>
}

export type AnyHandler = (sent: Record<string, string | File>, call: Call) => unknown
