import { ApiError } from '@protocol/apiError'
import type { StoreMethod } from '@protocol/wallet'
import { textIn } from '@/core/records'

type Details = {
  /** This account may not buy, or not today. */
  blocked?: boolean
  /** They may have paid, and the coins still come. */
  pending?: boolean
  /** Google's order, or Apple's transaction. */
  orderId?: string
}

/** Why no coins came. `code` is the server's, the store's or our own; `message` is for where pages have no text for it. */
export class PurchaseError extends Error implements Details {
  override readonly name = 'PurchaseError'
  readonly blocked?: boolean
  readonly pending?: boolean
  readonly orderId?: string

  constructor(
    readonly code: string,
    message: string,
    details: Details = {},
  ) {
    super(message)
    Object.assign(this, details)
  }
}

/** What the stores refuse before anybody pays. */
export const storeProblems: Record<
  StoreMethod,
  Record<'unavailable' | 'noProductId' | 'notFound', [string, string]>
> = {
  google_play: {
    unavailable: ['BILLING_UNAVAILABLE', 'Google Play satın alma bu cihazda kullanılamıyor'],
    noProductId: ['NO_PRODUCT_ID', 'Bu paketin Google Play ürün kimliği yok'],
    notFound: ['PRODUCT_NOT_FOUND', "Ürün Google Play'de bulunamadı (mağaza gecikmesi olabilir)"],
  },
  apple_iap: {
    unavailable: ['IAP_UNAVAILABLE', 'Apple satın alma bu cihazda kullanılamıyor'],
    noProductId: ['NO_PRODUCT_ID', 'Bu paketin Apple ürün kimliği yok'],
    notFound: ['PRODUCT_NOT_FOUND', "Ürün App Store'da bulunamadı (mağaza gecikmesi olabilir)"],
  },
}

const blockedTexts: Record<string, string> = {
  USER_BLOCKED: 'Bu hesap için mağazadan coin alımı kapalı. Destek ile iletişime geçin.',
  BILLING_DISABLED: 'Mağazadan coin alımı şu an kapalı.',
  DAILY_COUNT_REACHED: 'Günlük satın alma adedine ulaştınız. Yarın tekrar deneyin.',
}

/** They may not buy, for a reason that the server named or not. */
export const blockedBy = (reason = 'PURCHASE_BLOCKED'): PurchaseError =>
  new PurchaseError(reason, blockedTexts[reason] ?? 'Günlük satın alma limitine ulaştınız. Yarın tekrar deneyin.', {
    blocked: true,
  })

/** Whatever the phone's store threw. */
export function payFailure(thrown: unknown): PurchaseError {
  const { code = '', message = '' } = (thrown ?? {}) as { code?: string; message?: string }
  if (code === 'PENDING') return new PurchaseError(code, 'Ödemeniz henüz onaylanmadı', { pending: true })
  if (code === 'ALREADY_OWNED') return new PurchaseError(code, 'Bu paket için başka bir hesabın ödemesi açık')
  // Some stores say so in their message only.
  if (code === 'CANCELLED' || /cancel/i.test(message)) return new PurchaseError('CANCELLED', 'Satın alma iptal edildi')
  return new PurchaseError('PURCHASE_FAILED', message || 'Satın alma başarısız')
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
  const { error: code = 'VERIFY_FAILED', data } = error instanceof ApiError ? error : {}
  const blocked = blockedCodes.includes(code)
  const message = textIn(data, 'message') ?? 'Satın alma doğrulanamadı, daha sonra tekrar denenecek'
  return new PurchaseError(code, message, { blocked, pending: !blocked, orderId })
}
