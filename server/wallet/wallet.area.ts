import type { Area } from '../core/service'

/** Balances and their history. */
export const area: Area = ({ seed }) => {
  seed('beans', () => new Map())
  seed('transactions', () => new Map())
}
