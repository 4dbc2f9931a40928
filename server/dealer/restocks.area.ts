/*
 * Opens the buying of coins to dealers: prices, payment with beans, requests paid by bank, and
 * their history. Each route passes the user through `asDealer`, which refuses everyone else before
 * any work is done.
 */
import { numberedPage } from '../core/pages'
import type { Area } from '../core/service'
import { bundles } from '../wallet/coinPrices'
import { asDealer } from './dealers'
import { buyWithBeans, fileRestock, rateFor, restockRecord, restocksOf } from './restocks'

/** Where dealers get their coins. */
export const area: Area = (service) => {
  const { db, route } = service

  // `asDealer` gives back the user or refuses, so the bundles are reached by dealers alone.
  route('GET /coindealer/bundles', ({ user }) => asDealer(user) && { bundles: [...bundles] })
  route('GET /coindealer/topup/custom-rate', ({ user }) => rateFor(db, asDealer(user)._id))
  route('POST /coindealer/topup/pay-with-usd', ({ user, body }) => buyWithBeans(service, asDealer(user), body))
  route('POST /coindealer/topup/request', ({ user, body }) => fileRestock(service, asDealer(user), body))
  route('GET /coindealer/topup/history', ({ user, params }) => {
    const { status: wanted } = params
    // Without a status, or with an empty one, all are shown.
    const found = restocksOf(db, asDealer(user)._id).filter(({ status }) => !wanted || status === wanted)
    const { pagination, rows } = numberedPage(found, params)
    return { requests: rows.map((restock) => restockRecord(db, restock)), pagination }
  })
}
