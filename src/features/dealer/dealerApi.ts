/*
 * Gathers the server calls for dealing in coins: packages, buying, selling, sellers and histories.
 * Each function builds the parameters and body for one route and leaves the rest to call, whose
 * last argument sets how the request is handled. Screens that load data mostly pass strict, while
 * calls that spend pass payment. Optional values are left out of a request rather than sent empty,
 * and lists are unpacked by listIn.
 */
import type { CoinBundle, ContactMethods, DealerPackage, LedgerFilters, PackageFields } from '@protocol/dealer'
import type { RouteBody } from '@protocol/routes'
import type { BeanSource } from '@protocol/wallet'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'
import { fieldsOf, recordsIn } from '@/core/records'
import { personIn } from '@/features/people/personIn'

// Without English sentences for failures: the server's own, else those of the app.

const strict = { strict: true }

export const getCoinDealerDashboard = () => call('GET /economy/coindealer/dashboard', {}, undefined, strict)

/**
 * The list may arrive under the name packages or as the bare answer; listIn accepts both.
 */
export const getDealerPackages = async (): Promise<DealerPackage[]> =>
  listIn(await call('GET /coindealer/packages/mine', {}, undefined, strict), 'packages')

export const createPackage = (fields: PackageFields) => call('POST /coindealer/packages', {}, fields)

/**
 * Takes either the full fields of a package or just the mark that features it. The type allows
 * only true there, so this call can't be used to take the mark away.
 */
export const updatePackage = (id: string, fields: PackageFields | { isFeatured: true }) =>
  call('PUT /coindealer/packages/:id', { id }, fields)

export const deletePackage = (id: string) => call('DELETE /coindealer/packages/:id', { id })

export const updateDealerVisibility = (isPubliclyListed: boolean) =>
  call('PUT /coindealer/visibility', {}, { isPubliclyListed })

export const updateDealerContact = (contacts: ContactMethods) => call('PUT /coindealer/contact', {}, contacts)

// Buying coins.

export const getCoinBundles = async (): Promise<CoinBundle[]> =>
  listIn(await call('GET /coindealer/bundles', {}, undefined, strict), 'bundles')

export const getCustomCoinRate = () => call('GET /coindealer/topup/custom-rate', {}, undefined, strict)

/**
 * Uses the payment options, as do the other calls that buy or transfer coins. A new call that
 * spends something belongs with them.
 */
export const submitTopupRequest = (request: RouteBody<'POST /coindealer/topup/request'>) =>
  call('POST /coindealer/topup/request', {}, request, payment)

export const payWithUsdBalance = (bundleId: string, source: BeanSource) =>
  call('POST /coindealer/topup/pay-with-usd', {}, { bundleId, source }, payment)

/**
 * Shares its route with payWithUsdBalance. The body makes the difference: coins for a free amount,
 * bundleId for a bundle.
 */
export const payCustomWithBeans = (coins: number, source: BeanSource) =>
  call('POST /coindealer/topup/pay-with-usd', {}, { coins, source }, payment)

/**
 * The status is added only when given, so getCoinTopupHistory(2) asks with page 2 and limit 20 and
 * nothing else.
 */
export const getCoinTopupHistory = (page = 1, limit = 20, status?: string) =>
  call('GET /coindealer/topup/history', { page, limit, ...(status && { status }) }, undefined, strict)

// Selling them.

export const searchTransferUser = async (text: string) =>
  personIn(
    await call('POST /coindealer/transfer/search-user', {}, { query: text.trim() }, { whole: true, reads: true }),
  )

export const getDealerPinStatus = () => call('GET /coindealer/pin')

/**
 * The current PIN belongs to a change of PIN. When a first one is set it is left out of the body
 * altogether.
 */
export const setDealerPin = (pin: string, currentPin?: string) =>
  call('PUT /coindealer/pin', {}, { pin, ...(currentPin && { currentPin }) })

/**
 * The body carries the PIN together with the sale, so the server can judge both in one request.
 */
export const confirmTransfer = (sale: RouteBody<'POST /coindealer/transfer'>) =>
  call('POST /coindealer/transfer', {}, sale, payment)

// People who sell for the dealer.

export const getDealerSellers = () => call('GET /coindealer/sellers', {}, undefined, strict)

/**
 * A limit that is missing, 0 or negative is not sent at all, unlike in updateDealerSeller, which
 * sends null to clear an existing one. Spaces around the player id are cut off first.
 */
export const addDealerSeller = (playerId: string, dailyLimit?: number) =>
  call(
    'POST /coindealer/sellers',
    {},
    { playerId: playerId.trim(), ...(dailyLimit && dailyLimit > 0 && { dailyLimit }) },
  )

/** Without a limit, or with 0, there is none. */
export const updateDealerSeller = (id: string, dailyLimit?: number) =>
  call('PUT /coindealer/sellers/:id', { id }, { dailyLimit: dailyLimit || null })

export const removeDealerSeller = (id: string) => call('DELETE /coindealer/sellers/:id', { id })

export const getSellerMe = () => call('GET /coindealer/seller/me', {}, undefined, strict)

/**
 * Needs no id, unlike removeDealerSeller, since the route speaks of the caller's own role.
 */
export const leaveSellerRole = () => call('DELETE /coindealer/seller/me', {})

// What was sent and what came.

export const getCoinDealerTransferHistory = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /coindealer/transfer/history', { page, limit, ...given(filters) }, undefined, strict)

/**
 * Pages start at 1 and hold 20 entries unless told otherwise, as in the other two ledgers here.
 */
export const getSellerHistory = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /coindealer/seller/history', { page, limit, ...given(filters) }, undefined, strict)

export const getCoindealerIncomingTransfers = (page = 1, limit = 20, filters: LedgerFilters = {}) =>
  call('GET /economy/coindealer/incoming-transfers', { page, limit, ...given(filters) }, undefined, strict)

/**
 * Drops every filter with a falsy value, so an unset one does not reach the query. The three
 * ledger calls spread the result beside page and limit.
 */
const given = (filters: LedgerFilters): LedgerFilters =>
  Object.fromEntries(Object.entries(filters).filter(([, value]) => value))

/** The list of this name, or the answer itself. */
const listIn = <Row>(answer: unknown, name: string): Row[] => recordsIn(fieldsOf(answer)[name] ?? answer) as Row[]
