/** A "no" with the code that the app branches on. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly status: number,
  ) {
    super(message)
  }
}

/** Ends a call or an event. 401 is for dead tokens only: the app would renew its token and ask again. */
export function refuse(code: string, message: string, status = 400): never {
  throw new Refusal(code, message, status)
}
