import { ApiError } from '@protocol/apiError'
import type { BeanSource } from '@protocol/wallet'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'
import { upload } from '@/core/calls/upload'
import { numberOf, recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { readDiamondWallet } from './diamondWallet'

// Without English sentences for failures: pages have their own, in the language of the app.

export const getWallet = () => call('GET /economy/wallet')

/** Beans that can be paid out of this purse. */
export const getBeans = async (source: BeanSource): Promise<number> =>
  source === 'agency'
    ? numberOf((await call('GET /agency-owner/dashboard')).agencyWallet?.usdWithdrawable)
    : readDiamondWallet(await getWallet(), false).beans

export const getCoinPackages = async () => ({
  packages: recordsIn((await call('GET /mall/coins/packages'))?.packages),
})

/** Into beans for broadcasters, into coins for all others. */
export const convertDiamonds = (diamonds: number) => call('POST /economy/diamonds/convert', {}, { diamonds }, payment)

export const loadCoinsToSelf = (amount: number, source: BeanSource) =>
  call('POST /economy/coins/load-self', {}, { amount, source }, payment)

/** The dealer goes by the `_id` of the market, not by the player id. */
export const transferToCoindealer = (coindealerPlayerId: string, amount: number, source: BeanSource) =>
  call('POST /economy/transfer/coindealer', {}, { coindealerPlayerId, amount, source }, { whole: true, ...payment })

export const getTransactionHistory = (page = 1, limit = 20) =>
  call('GET /economy/transactions/history', { page, limit, excludeGames: 1 }, undefined, { strict: true })

export const getGameHistory = ({ limit = 20, ...more }: { before?: string; limit?: number; game?: string } = {}) =>
  call('GET /economy/games/history', { limit, ...more }, undefined, { strict: true })

type MarketFilters = { page: number; limit: number; search?: string }

export const getMarket = ({ search, ...filters }: MarketFilters) =>
  call('GET /coindealer/market', { sort: 'popular', ...filters, ...(search && { search }) })

export const getDealerMarketProfile = (dealerId: string) => call('GET /coindealer/market/:dealerId', { dealerId })

/** Counts an interest. Nobody waits for it, and a failure changes nothing. */
export const trackPackageClick = (id: string): Promise<void> =>
  call('POST /coindealer/market/packages/:id/click', { id }).then(
    () => {},
    () => console.warn('A tap on a package could not be counted'),
  )

/** Gives the address of the stored file. */
export async function uploadFile(file: PickedFile, folder = 'id-proofs'): Promise<string> {
  const stored = await upload('POST /auth/upload/file', { folder }, { file }, { timeoutMs: 30_000, reads: true })
  if (!stored?.url) throw new ApiError('refused', 'No URL returned from upload')
  return stored.url
}
