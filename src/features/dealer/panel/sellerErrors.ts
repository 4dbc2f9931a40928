import { i18n } from '@/i18n/i18n'
import { actionFailed } from '../pinErrText'

const t = i18n.bind('screens')

/** Why somebody couldn't become a seller, or remain one. */
export const errMsg = (error: unknown): string =>
  actionFailed(error, {
    USER_NOT_FOUND: t('creatorHub.coinDealer.sellers.errNotFound'),
    SELF_SELLER: t('creatorHub.coinDealer.sellers.errSelf'),
    TARGET_IS_DEALER: t('creatorHub.coinDealer.sellers.errDealer'),
    ALREADY_YOURS: t('creatorHub.coinDealer.sellers.errYours'),
    ALREADY_SELLER: t('creatorHub.coinDealer.sellers.errOther'),
    SELLER_LIMIT: t('creatorHub.coinDealer.sellers.errLimit'),
    INVALID_LIMIT: t('creatorHub.coinDealer.sellers.errInvalidLimit'),
  })
