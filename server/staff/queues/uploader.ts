import type { SessionUser } from '@protocol/auth'
import type { Uploader } from '@protocol/staffQueues'
import { isBannedAt } from '../../core/bans'
import type { Service } from '../../core/service'

/** Whoever waits, also those who hide: the staff have to see who it is. */
export function uploader({ clock }: Pick<Service, 'clock'>, user: SessionUser | undefined): Uploader | null {
  if (!user) return null
  const { _id, fullName, levelInfo, playerId, profilePicture, username, vip } = user
  return {
    ...{ _id, username, fullName, profilePicture, vipLevel: vip?.level ?? 0 },
    playerId: String(playerId ?? ''),
    wealthLevel: levelInfo?.wealthLevel ?? 0,
    charmingLevel: levelInfo?.charmingLevel ?? 0,
    isBanned: isBannedAt(user, clock.now()),
  }
}

/** The same person in a few words. */
export const named = ({ people }: Pick<Service['db'], 'people'>, userId: string) => {
  const { _id, fullName, username } = people.get(userId) ?? {}
  return _id ? { _id, username, fullName } : null
}
