import { ApiError } from '@protocol/apiError'
import { followUser, sendFriendRequest, unfollowUser } from '@/features/profile/usersApi'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { keepRelationship } from './useUserCard'

const t = i18n.bind('liveRoom')

// The title is the same in every language.
const tellFailure = (error: unknown, fallback: string) =>
  dialog.fail(error, { title: 'Error', fallback, icon: 'alert-circle-outline', withCode: false })

/** Older servers refuse a second follow without saying why. */
export const isFollowedAlready = (error: unknown): boolean =>
  error instanceof ApiError && (error.error ? error.error === 'ALREADY_FOLLOWING' : error.status === 400)

const isAskedAlready = (error: unknown): boolean =>
  error instanceof ApiError && ['REQUEST_ALREADY_SENT', 'ALREADY_FRIENDS'].includes(error.error ?? '')

/** For a refusal that only says that all is as wished. */
const orElse = (isFine: (error: unknown) => boolean) => (error: unknown) => {
  if (!isFine(error)) throw error
}

/** Follows somebody, or no longer. */
export const useFollow = (userId: string) =>
  useAction<boolean>({
    async send(isFollowing) {
      if (isFollowing) await unfollowUser(userId)
      else await followUser(userId).catch(orElse(isFollowedAlready))
      await keepRelationship(userId, { isFollowing: !isFollowing })
    },
    failed: (error, isFollowing) => tellFailure(error, isFollowing ? t('room.error') : 'Failed to follow'),
  })

/** Asks somebody to be friends. */
export const useAddFriend = (userId: string) =>
  useAction({
    async send() {
      const isNew = await sendFriendRequest(userId).then(
        () => true,
        (error) => orElse(isAskedAlready)(error) ?? false,
      )
      await keepRelationship(userId, { hasSentFriendRequest: true })
      return isNew
    },
    done(isNew) {
      if (!isNew) return
      const look = { icon: 'person-add-outline', iconColor: colors.success } as const
      dialog.tell({ title: t('userSheet.addFriend'), message: t('userSheet.friendRequestSent'), ...look })
    },
    failed: (error) => tellFailure(error, t('room.error')),
  })
