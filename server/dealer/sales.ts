import type { Db } from '../core/db'
import { periodOf } from '../core/periods'
import type { Service } from '../core/service'
import { sumOf } from '../wallet/diamondBook'

/** Coins of a dealer that went to somebody. */
export type Sale = {
  _id: string
  dealerId: string
  /** Who sold them for the dealer. */
  sellerId?: string
  buyerId: string
  coins: number
  packageId?: string
  at: number
  status: 'completed' | 'pending' | 'failed' | 'rolled_back'
  rollbackReason?: string
  notes?: string
}

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    coinSales: Sale[]
  }
}

const coinsIn = (sales: readonly Sale[]): number => sumOf(sales, ({ coins }) => coins)

/** What stands in the books may have come back since. */
const isSold = ({ status }: Sale): boolean => status === 'completed'

export const coinsSold = (sales: readonly Sale[]): number => coinsIn(sales.filter(isSold))

const counted = ({ coinSales }: Db, isMeant: (sale: Sale) => boolean): Sale[] =>
  coinSales.filter((sale) => isSold(sale) && isMeant(sale))

function sumsOf({ clock }: Pick<Service, 'clock'>, sales: readonly Sale[]) {
  const { startsAt } = periodOf('day', clock.now())
  return { today: coinsIn(sales.filter(({ at }) => at >= startsAt)), total: coinsIn(sales), count: sales.length }
}

/** All coins of a dealer, also those that sellers have sold. */
export const soldFor = (service: Pick<Service, 'clock' | 'db'>, dealerId: string) =>
  sumsOf(
    service,
    counted(service.db, (sale) => sale.dealerId === dealerId),
  )

export const soldBy = (service: Pick<Service, 'clock' | 'db'>, sellerId: string) =>
  sumsOf(
    service,
    counted(service.db, (sale) => sale.sellerId === sellerId),
  )

export function soldOf(db: Db, packageId: string): { transfers: number; totalCoinsTransferred: number } {
  const sales = counted(db, (sale) => sale.packageId === packageId)
  return { transfers: sales.length, totalCoinsTransferred: coinsIn(sales) }
}
