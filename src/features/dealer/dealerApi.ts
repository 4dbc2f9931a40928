import type { CoinBundle, ContactMethods, DealerPackage, LedgerFilters, PackageFields } from '@protocol/dealers'
import type { RouteBody } from '@protocol/routes'
import type { BeanSource } from '@protocol/wallet'
import { type CallOptions, call, once } from '@/core/call'
import { fieldsOf, recordsIn } from '@/core/records'
import { personIn } from '@/features/people/personIn'

// Without English sentences for failures: the server's own, else those of the app.

const strict = { strict: true }

export const getCoinDealerDashboard = () => call('GET /economy/coindealer/dashboard', {}, undefined, strict)

export const getDealerPackages = async (): Promise<DealerPackage[]> =>
  listIn(await call('GET /coindealer/packages/mine', {}, undefined, strict), 'packages')

export const createPackage = (fields: PackageFields, options: CallOptions) =>
  call('POST /coindealer/packages', {}, fields, options)

export const updatePackage = (id: string, fields: PackageFields | { isFeatured: true }, options: CallOptions) =>
  call('PUT /coindealer/packages/:id', { id }, fields, options)

export const deletePackage = (id: string, options: CallOptions) =>
  call('DELETE /coindealer/packages/:id', { id }, undefined, options)

export const updateDealerVisibility = (isPubliclyListed: boolean, options: CallOptions) =>
  call('PUT /coindealer/visibility', {}, { isPubliclyListed }, options)

export const updateDealerContact = (contacts: ContactMethods, options: CallOptions) =>
  call('PUT /coindealer/contact', {}, contacts, options)

// Buying coins. What moves money goes through `payOnce`, which gives the key.

export const getCoinBundles = async (): Promise<CoinBundle[]> =>
  listIn(await call('GET /coindealer/bundles', {}, undefined, strict), 'bundles')

export const getCustomCoinRate = () => call('GET /coindealer/topup/custom-rate', {}, undefined, strict)

export const submitTopupRequest = (request: RouteBody<'POST /coindealer/topup/request'>, key: string) =>
  call('POST /coindealer/topup/request', {}, request, { key })

export const payWithUsdBalance = (bundleId: string, source: BeanSource, key: string) =>
  call('POST /coindealer/topup/pay-with-usd', {}, { bundleId, source }, { key })

export const payCustomWithBeans = (coins: number, source: BeanSource, key: string) =>
  call('POST /coindealer/topup/pay-with-usd', {}, { coins, source }, { key })

export const getCoinTopupHistory = (page = 1, limit = 20, status?: string) =>
  call('GET /coindealer/topup/history', { page, limit, ...(status && { status }) }, undefined, strict)

// Selling them.

export const searchTransferUser = async (text: string) =>
  personIn(await call('POST /coindealer/transfer/search-user', {}, { query: text.trim() }, { whole: true }))

export const getDealerPinStatus = () => call('GET /coindealer/pin')

export const setDealerPin = (pin: string, currentPin?: string) =>
  call('PUT /coindealer/pin', {}, { pin, ...(currentPin && { currentPin }) }, once)

export const confirmTransfer = (sale: RouteBody<'POST /coindealer/transfer'>, key: string) =>
  call('POST /coindealer/transfer', {}, sale, { key })

// People who sell for the dealer.

export const getDealerSellers = () => call('GET /coindealer/sellers', {}, undefined, strict)

export const addDealerSeller = (playerId: string, dailyLimit?: number) =>
  call(
    'POST /coindealer/sellers',
    {},
    { playerId: playerId.trim(), ...(dailyLimit && dailyLimit > 0 && { dailyLimit }) },
    once,
  )

/** Without a limit, or with 0, there is none. */
export const updateDealerSeller = (id: string, dailyLimit?: number) =>
  call('PUT /coindealer/sellers/:id', { id }, { dailyLimit: dailyLimit || null }, once)

export const removeDealerSeller = (id: string) => call('DELETE /coindealer/sellers/:id', { id }, undefined, once)

export const getSellerMe = () => call('GET /coindealer/seller/me', {}, undefined, strict)

export const leaveSellerRole = () => call('DELETE /coindealer/seller/me', {}, undefined, once)

// What was sent and what came.

export const getCoinDealerTransferHistory = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /coindealer/transfer/history', { page, limit, ...given(filters) }, undefined, strict)

export const getSellerHistory = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /coindealer/seller/history', { page, limit, ...given(filters) }, undefined, strict)

export const getCoindealerIncomingTransfers = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /economy/coindealer/incoming-transfers', { page, limit, ...given(filters) }, undefined, strict)

const given = (filters: LedgerFilters): LedgerFilters =>
  Object.fromEntries(Object.entries(filters).filter(([, value]) => value))

/** The list of this name, or the answer itself. */
const listIn = <Row>(answer: unknown, name: string): Row[] => recordsIn(fieldsOf(answer)[name] ?? answer) as Row[]
