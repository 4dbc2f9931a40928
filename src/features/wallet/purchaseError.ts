import { ApiError } from '@protocol/apiError'

type Details = {
  /** This account may not buy, or not today. */
  blocked?: boolean
  /** They may have paid, and the coins still come. */
  pending?: boolean
  /** Google's order, or Apple's transaction. */
  orderId?: string
}

/** Why no coins came. `code` is the server's, the store's or our own; `message` is the store's, for where pages have no text. */
export class PurchaseError extends Error implements Details {
  override readonly name = 'PurchaseError'
  readonly blocked?: boolean
  readonly pending?: boolean
  readonly orderId?: string

  constructor(
    readonly code: string,
    details: Details = {},
    message = '',
  ) {
    super(message)
    Object.assign(this, details)
  }
}

/** They may not buy, for a reason that the server named or not. */
export const blockedBy = (reason = 'PURCHASE_BLOCKED'): PurchaseError => new PurchaseError(reason, { blocked: true })

/** Whatever the phone's store threw. */
export function payFailure(thrown: unknown): PurchaseError {
  const { code = '', message = '' } = (thrown ?? {}) as { code?: string; message?: string }
  if (code === 'PENDING') return new PurchaseError(code, { pending: true })
  if (code === 'ALREADY_OWNED') return new PurchaseError(code)
  // Some stores say so in their message only.
  if (code === 'CANCELLED' || /cancel/i.test(message)) return new PurchaseError('CANCELLED')
  return new PurchaseError('PURCHASE_FAILED', {}, message)
}

const blockedCodes = [
  'USER_BLOCKED',
  'BILLING_DISABLED',
  'DAILY_LIMIT_REACHED',
  'DAILY_LIMIT_EXCEEDED',
  'DAILY_COUNT_REACHED',
]

/** Paid, but the server has not credited it. An ended session stays what it is: nobody is told of those. */
export function verifyFailure(error: unknown, orderId = ''): unknown {
  if (error instanceof ApiError && error.kind === 'abandoned') return error
  const { error: code = 'VERIFY_FAILED' } = error instanceof ApiError && error.kind === 'refused' ? error : {}
  const blocked = blockedCodes.includes(code)
  return new PurchaseError(code, { blocked, pending: !blocked, orderId })
}
