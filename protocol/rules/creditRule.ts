import type { WalletTransaction } from '../wallet'

type Reader = { _id?: string; username?: string } | null

/**
 * Whether a line of the history brought something to whoever reads it. A side that is null is the service itself, and
 * says more than the type; so does the reader, when they are the one who received it.
 */
export function isCreditTx({ from, to, type }: WalletTransaction, reader: Reader): boolean {
  if (from === null || to === null) return from === null
  const isReader = ({ _id, username }: NonNullable<Reader> = {}) =>
    _id && reader?._id ? _id === reader._id : username !== undefined && username === reader?.username
  return (isReader(to) && !isReader(from)) || /received|topup|credit/i.test(type ?? '')
}
