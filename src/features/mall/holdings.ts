import type { StoreItem } from '@protocol/mall'
import { msOf } from '@/core/times'

/** Whether somebody may use it now. What has run out is no longer theirs, and can be bought again. */
export function isUsable({ isFree, ownership }: StoreItem, now: number): boolean {
  if (isFree) return true
  const end = ownership?.expiresAt
  return ownership?.isOwned === true && (end === null || msOf(end) > now)
}

/** Whether they had it for a time that is over. */
export const hasRunOut = ({ isFree, ownership }: StoreItem, now: number): boolean =>
  !isFree && msOf(ownership?.expiresAt) <= now
