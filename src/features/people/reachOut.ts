import { ApiError } from '@protocol/apiError'
import type { Relationship } from '@protocol/users'
import { unlessDone } from '@/core/calls/unlessDone'
import { logger } from '@/core/faults/logger'
import { newest } from '@/core/newest'
import { updateUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { askAnew, changeKnown, keepRelationship } from './profileQuery'
import { followInList, setFollowing, withRelationship } from './relationship'
import {
  acceptFriendRequest,
  blockUser,
  cancelFriendRequest,
  declineFriendRequest,
  followUser,
  getUserProfile,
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

/**
 * Changes how the viewer and somebody stand to each other. It shows on their page and card, and among those the viewer
 * follows. After a lost answer their profile tells whether it was done.
 */
async function change<Answer>(
  userId: string,
  send: (userId: string) => Promise<Answer>,
  wished: Relationship,
): Promise<Answer | boolean> {
  const isDone = async () => {
    const { user } = await getUserProfile(userId)
    return withRelationship(user, wished) === user
  }
  const wishes = Object.keys(wished).map((flag) => newest(`${flag} ${userId}`))
  const answer = await whileSignedIn(() => send(userId).catch((error) => unlessDone(error, isDone)))
  // By now they wish for something else.
  if (!wishes.every((isNewest) => isNewest())) return answer
  const { isFollowing } = wished
  if (isFollowing !== undefined) {
    void changeKnown(userId, (profile) => setFollowing(profile, isFollowing))
    // The server has said yes. What can't be stored here comes with the next load.
    await updateUser((user) => followInList(user, userId, isFollowing)).catch((error) => logger.error(error))
  }
  void keepRelationship(userId, wished)
  return answer
}

const followOnce = (userId: string) => followUser(userId).catch(orElse(isFollowedAlready))
const noRequests = { hasSentFriendRequest: false, hasReceivedFriendRequest: false }
const nothing = { isFollowing: false, isFriend: false, ...noRequests }

export const follow = (userId: string, on: boolean) =>
  change(userId, on ? followOnce : unfollowUser, { isFollowing: on })
export const askToBeFriends = (userId: string) => change(userId, sendFriendRequest, { hasSentFriendRequest: true })
/** Whoever has become a friend meanwhile was faster. */
export const takeRequestBack = (userId: string) =>
  change(userId, cancelFriendRequest, { hasSentFriendRequest: false, isFriend: false })
export const acceptRequest = (userId: string) => change(userId, acceptFriendRequest, { isFriend: true, ...noRequests })
export const declineRequest = (userId: string) =>
  change(userId, declineFriendRequest, { hasReceivedFriendRequest: false })
export const endFriendship = (userId: string) => change(userId, removeFriend, { isFriend: false })
export const block = (userId: string) => change(userId, blockUser, { isBlocked: true, ...nothing })
export const unblock = (userId: string) => change(userId, unblockUser, { isBlocked: false })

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
        // They may stand otherwise by now.
        void askAnew(userId)
      }
    },
    send: (isFollowing) => follow(userId, !isFollowing),
    failed,
  })

const tellUnfollowed = (error: unknown, isFollowing: boolean) =>
  tellFailure(error, isFollowing ? t('room.error') : t('userSheet.followFailed'))

const askOnce = (userId: string) => sendFriendRequest(userId).then(() => true, orElse(isAskedAlready))

/** Asks somebody to be friends. */
export const useAddFriend = (userId: string) =>
  useAction({
    send: () => change(userId, askOnce, { hasSentFriendRequest: true }),
    done(isNew) {
      if (!isNew) return
      const look = { icon: 'person-add-outline', iconColor: colors.success } as const
      dialog.tell({ title: t('userSheet.addFriend'), message: t('userSheet.friendRequestSent'), ...look })
    },
    failed: (error) => tellFailure(error, t('room.error')),
  })
