/** Why a call ended without an answer that can be used. */
export type ApiErrorKind =
  /** The server answered and said no. */
  | 'refused'
  | 'timeout'
  | 'network'
  /** The caller itself gave up. */
  | 'cancelled'
  /** The session ended during the call. Whoever waits shows nothing: the page is about to be replaced. */
  | 'abandoned'

export type ApiErrorFields = {
  /** The server's upper-case code, such as "INSUFFICIENT_COINS". Branch on this, never on the message. */
  error?: string
  /** A code people can read out to support: the server's, else the client's own "YV-N…". */
  code?: string
  status?: number
  requestId?: string
  /** The whole body of the refusal. */
  data?: unknown
}

/** The one failure that calls, uploads and acknowledged emits throw. */
export class ApiError extends Error implements ApiErrorFields {
  override readonly name = 'ApiError'
  readonly error?: string
  readonly code?: string
  readonly status?: number
  readonly requestId?: string
  readonly data?: unknown

  constructor(
    readonly kind: ApiErrorKind,
    message: string,
    fields: ApiErrorFields = {},
  ) {
    super(message)
    Object.assign(this, fields)
  }
}
