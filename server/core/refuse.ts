/** A "no" with the code that the app branches on. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly status: number,
    readonly data?: unknown,
    readonly beside?: object,
  ) {
    super(message)
  }
}

/**
 * Ends a call or an event; `data` goes along, such as `{required, available}`. Some calls have such figures `beside`
 * the code. 401 is for dead tokens only: the app would renew its token and ask again.
 */
export function refuse(code: string, message: string, status = 400, data?: unknown, beside?: object): never {
  throw new Refusal(code, message, status, data, beside)
}

/** For events whose apps look for the code in `error`. */
export async function withCode<Answer>(run: () => Promise<Answer>): Promise<Answer | { ok: false; error: string }> {
  try {
    return await run()
  } catch (error) {
    if (error instanceof Refusal) return { ok: false, error: error.code, ...error.beside }
    throw error
  }
}

/** For what simulated people and timers try: somebody may have been faster. */
export function unlessRefused(run: () => void): void {
  try {
    run()
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
}
