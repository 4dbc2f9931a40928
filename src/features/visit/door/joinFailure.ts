import { ApiError } from '@protocol/apiError'

/** What a join that went wrong leads to. */
export type JoinFailure =
  /** The session has ended, or a room that is on show stays there until the network is back. */
  'nothing' | 'password' | 'notAllowed' | 'other'

export function joinFailure(error: unknown, isRejoin: boolean): JoinFailure {
  const isRefusal = error instanceof ApiError && error.kind === 'refused'
  if (!isRefusal) return isRejoin || (error instanceof ApiError && error.kind === 'abandoned') ? 'nothing' : 'other'

  const { error: code = '', status, message } = error
  const says = (words: string) => (message || code).toLowerCase().includes(words)
  // Not every refusal of the service carries a code.
  if (code === 'INVALID_PASSWORD' || code === 'PASSWORD_REQUIRED' || says('password')) return 'password'
  if (code === 'REJOINING_NOT_ALLOWED' || status === 403 || says('not allowed to join')) return 'notAllowed'
  return 'other'
}
