/*
 * Puts the lines of a wallet history in order and turns a payout into such a line.
 */
import type { WalletTransaction } from '@protocol/wallet'
import type { Db } from '../core/db'
import { side } from './move'
import { lineStatus, type Payout } from './payouts'

/**
 * Reorders the given array itself, the newest first; ISO times compare as text.
 */
export const latestLines = (lines: WalletTransaction[]): WalletTransaction[] =>
  lines.sort((one, other) => String(other.createdAt).localeCompare(String(one.createdAt)))

export function payoutLine(people: Db['people'], payout: Payout): WalletTransaction {
  // Somebody who isn't in people leaves their side of the line undefined.
  const [user, dealer] = [people.get(payout.userId), people.get(payout.dealerId)]
  return {
    _id: payout._id,
    type: 'usd_transfer_to_coindealer',
    amount: -payout.beans,
    currency: 'usd',
    from: user && side(user),
    to: dealer && side(dealer),
    status: lineStatus[payout.status],
    notes: payout.reason,
    createdAt: new Date(payout.at).toISOString(),
  }
}
