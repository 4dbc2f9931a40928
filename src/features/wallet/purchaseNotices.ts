import type { CoinPackage, StoreMethod } from '@protocol/wallet'
import { formatNumber } from '@/core/numbers'
import { navigationRef } from '@/core/pages/navigation'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { entryOf } from '@/core/records'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import { isTyping } from '@/platform/screen/isTyping'
import { coinStore } from '@/platform/store/coinStore'
import { dialog } from '@/ui/sheets/dialog'
import { type Credit, productIdOf } from './buyCoins'
import { coinsIn } from './coinPackages'
import { PurchaseError } from './purchaseError'

const t = i18n.bind('screens')

/** The payment ends when the server has checked it. By then people may be elsewhere, or typing. */
const isNews = (): boolean => {
  const { isRoomActive, isMinimized } = useRoomVisit.getState()
  return isTyping() || (isRoomActive && !isMinimized) || navigationRef.getCurrentRoute()?.name !== 'Recharge'
}

export function tellNoStore(): void {
  const message = coinStore.method === 'apple_iap' ? 'recharge.iapUnavailable' : 'recharge.billingUnavailable'
  dialog.tell({ title: t('recharge.title'), message: t(message) })
}

export function tellPurchase({ coinsAdded }: Credit, pack: CoinPackage): void {
  dialog.tell({
    title: t('recharge.purchaseSuccessTitle'),
    message: t('recharge.purchaseSuccessMsg', { coins: formatNumber(coinsAdded || pack.coinAmount) }),
    tone: 'success',
    isNews: isNews(),
  })
}

/** Says why no coins came, and leads to support, which then knows of the payment. */
export async function tellPurchaseFailure(error: unknown, pack: CoinPackage): Promise<void> {
  const failure = error instanceof PurchaseError ? error : new PurchaseError('')
  if (failure.code === 'CANCELLED') return
  const wantsSupport = await dialog.ask({
    title: t('recharge.title'),
    message: sentenceFor(failure),
    icon: failure.pending ? 'time-outline' : undefined,
    no: t('common:buttons.ok'),
    yes: t('recharge.contactSupport'),
    isNews: isNews(),
  })
  if (wantsSupport) leaveRoomFor('SupportChat', { context: supportContext(failure, pack) })
}

/** What the stores refuse before anybody pays. */
const storeTexts: Record<StoreMethod, Readonly<Record<string, TextKey<'screens'>>>> = {
  google_play: {
    BILLING_UNAVAILABLE: 'recharge.billingUnavailable',
    NO_PRODUCT_ID: 'recharge.noGoogleProduct',
    PRODUCT_NOT_FOUND: 'recharge.notInGooglePlay',
    CONNECT_FAILED: 'recharge.notConnected',
  },
  apple_iap: {
    IAP_UNAVAILABLE: 'recharge.iapUnavailable',
    NO_PRODUCT_ID: 'recharge.noAppleProduct',
    PRODUCT_NOT_FOUND: 'recharge.notInAppStore',
  },
}

function sentenceFor({ code, message, blocked, pending }: PurchaseError): string {
  if (blocked) {
    if (code === 'USER_BLOCKED') return t('recharge.buyBlockedAccount')
    if (code === 'BILLING_DISABLED') return t('recharge.buyBlockedStore')
    if (code === 'DAILY_COUNT_REACHED') return t('recharge.buyBlockedCount')
    return t('recharge.buyBlockedLimit')
  }
  if (code === 'PENDING') return t('recharge.paymentOpen')
  if (code === 'ALREADY_OWNED') return t('recharge.paidByOther')
  if (pending) return t('recharge.purchasePending')
  const own = entryOf(storeTexts[coinStore.method], code)
  return own ? t(own) : message || t('recharge.purchaseFailed')
}

const supportContext = ({ code, orderId, pending }: PurchaseError, pack: CoinPackage): PaymentSupportContext => ({
  kind: 'payment',
  code: code || 'PURCHASE_FAILED',
  platform: coinStore.method,
  ...(orderId && { orderId }),
  productId: productIdOf(pack),
  packageId: pack._id,
  coins: coinsIn(pack),
  pending,
})
