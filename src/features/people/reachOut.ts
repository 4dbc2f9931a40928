import { ApiError } from '@protocol/apiError'
import type { Relationship } from '@protocol/users'
import { askTwice } from '@/core/calls/requestKeys'
import { logger } from '@/core/faults/logger'
import { updateUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { askAnew, changeKnown, keepRelationship } from './profileQuery'
import { followInList, setFollowing } from './relationship'
import {
  acceptFriendRequest,
  blockUser,
  cancelFriendRequest,
  followUser,
  removeFriend,
  sendFriendRequest,
  unblockUser,
  unfollowUser,
} from './usersApi'

const t = i18n.bind('liveRoom')

const tellFailure = (error: unknown, fallback: string) =>
  dialog.fail(error, { title: t('common:status.error'), fallback, icon: 'alert-circle-outline', withCode: false })

/** Older servers refuse a second follow without saying why. */
export const isFollowedAlready = (error: unknown): boolean =>
  error instanceof ApiError && (error.error ? error.error === 'ALREADY_FOLLOWING' : error.status === 400)

const isAskedAlready = (error: unknown): boolean =>
  error instanceof ApiError && ['REQUEST_ALREADY_SENT', 'ALREADY_FRIENDS'].includes(error.error ?? '')

/** For a refusal that only says that all is as wished. */
const orElse = (isFine: (error: unknown) => boolean) => (error: unknown) => {
  if (!isFine(error)) throw error
}

/** Follows somebody, or no longer. It shows at once on their page and card, and among those the viewer follows. */
export async function follow(userId: string, on: boolean): Promise<void> {
  await whileSignedIn(() => (on ? followUser(userId).catch(orElse(isFollowedAlready)) : unfollowUser(userId)))
  void changeKnown(userId, (profile) => setFollowing(profile, on))
  // The server has said yes. What can't be stored here comes with the next load.
  await storeFollowing(userId, on)
}

const storeFollowing = (userId: string, on: boolean): Promise<void> =>
  updateUser((user) => followInList(user, userId, on)).catch((error) => logger.error(error))

/** Once the server has said yes, it shows on their page and card. An answered request leaves its list, so none fails for a lost answer. */
async function change(userId: string, send: (userId: string) => Promise<unknown>, after: Relationship): Promise<void> {
  await whileSignedIn(() => askTwice(() => send(userId)))
  void keepRelationship(userId, after)
}

const noRequests = { hasSentFriendRequest: false, hasReceivedFriendRequest: false }

export const askToBeFriends = (userId: string) => change(userId, sendFriendRequest, { hasSentFriendRequest: true })
export const takeRequestBack = (userId: string) => change(userId, cancelFriendRequest, { hasSentFriendRequest: false })
export const acceptRequest = (userId: string) => change(userId, acceptFriendRequest, { isFriend: true, ...noRequests })
export const endFriendship = (userId: string) => change(userId, removeFriend, { isFriend: false })
export const unblock = (userId: string) => change(userId, unblockUser, { isBlocked: false })

/** Ends all that was between the two. */
export async function block(userId: string): Promise<void> {
  await change(userId, blockUser, { isBlocked: true, isFriend: false, ...noRequests })
  void changeKnown(userId, (profile) => setFollowing(profile, false))
  await storeFollowing(userId, false)
}

type FollowOptions = {
  /** Instead of the usual notice. */
  failed?: (error: unknown, isFollowing: boolean) => unknown
}

/** The button that follows: `run(isFollowing)` turns that around at once, and back after a refusal. */
export const useFollow = (userId: string, { failed = tellUnfollowed }: FollowOptions = {}) =>
  useAction<boolean>({
    apply(isFollowing) {
      const show = (on: boolean) => void changeKnown(userId, (profile) => setFollowing(profile, on))
      show(!isFollowing)
      return () => {
        show(isFollowing)
        // Where only the answer was lost, the server has done it.
        void askAnew(userId)
      }
    },
    send: (isFollowing) => follow(userId, !isFollowing),
    failed,
  })

const tellUnfollowed = (error: unknown, isFollowing: boolean) =>
  tellFailure(error, isFollowing ? t('room.error') : t('userSheet.followFailed'))

/** Asks somebody to be friends. */
export const useAddFriend = (userId: string) =>
  useAction({
    async send() {
      const isNew = await whileSignedIn(() =>
        sendFriendRequest(userId).then(
          () => true,
          (error) => orElse(isAskedAlready)(error) ?? false,
        ),
      )
      void keepRelationship(userId, { hasSentFriendRequest: true })
      return isNew
    },
    done(isNew) {
      if (!isNew) return
      const look = { icon: 'person-add-outline', iconColor: colors.success } as const
      dialog.tell({ title: t('userSheet.addFriend'), message: t('userSheet.friendRequestSent'), ...look })
    },
    failed: (error) => tellFailure(error, t('room.error')),
  })
