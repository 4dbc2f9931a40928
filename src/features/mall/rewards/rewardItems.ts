import type { RewardStock } from '@protocol/mall'
import type { UserRow } from '@protocol/users'
import { serverNow } from '@/core/serverClock'
import { msOf } from '@/core/times'

export const countIn = ({ kind, imageCount = 0, messageCount = 0 }: RewardStock): number =>
  kind === 'flying_msg' ? messageCount : imageCount

/** Stands in for a missing picture. */
export const shortSign = ({ kind, vipLevel }: Partial<RewardStock>): string =>
  kind === 'vip' ? `V${vipLevel ?? ''}` : (kind ?? '').slice(0, 2).toUpperCase()

/**
 * Whom an ID means: whoever has exactly this one, else the first hit. IDs pass from one to the next,
 * so of several the one whose ID is in force comes first.
 */
export function personWithId(hits: readonly UserRow[], typed: string, now = serverNow()): UserRow | undefined {
  const id = typed.toLowerCase()
  const isInForce = ({ specialId }: UserRow) => !(msOf(specialId?.expiresAt) <= now)
  const exact = hits.filter(
    ({ playerId, specialId }) => String(playerId ?? '') === typed || specialId?.value?.toLowerCase() === id,
  )
  const mayUseIt = exact.find((hit) => String(hit.playerId ?? '') === typed || isInForce(hit))
  return mayUseIt ?? exact[0] ?? hits[0]
}
