/** Why a service of the phone did not do what it was asked. */
export class PhoneError extends Error {
  constructor(
    message: string,
    readonly code?: number,
  ) {
    super(message)
  }
}
