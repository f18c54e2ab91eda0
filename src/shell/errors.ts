/** Rejections that nobody has to handle: the user has answered, or has been told. */

/** A question was not answered with yes. */
export class Declined extends Error {}
/** Code that is loaded when it is needed didn't come. */
export class NoCode extends Error {}

export const isSettled = (error: unknown) => error instanceof Declined || error instanceof NoCode
