import { numberOf } from '@/core/records'
import { changeKnown } from '@/features/people/profileQuery'

/** Somebody has written more posts than their profile tells, or fewer. */
export const countPosts = (userId: string, more: number): Promise<void> =>
  changeKnown(userId, (profile) => {
    const postsCount = Math.max(0, numberOf(profile.stats?.postsCount) + more)
    return { ...profile, stats: { ...profile.stats, postsCount } }
  })
