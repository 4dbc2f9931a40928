import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { refuseNickname } from './accounts'

declare module '../core/db' {
  interface Db {
    approvals: {
      /** Whether the staff sees new ones before everybody else does. */
      picturesWait: boolean
      nicknamesWait: boolean
      /** Waiting profile pictures, by whose they are. */
      pictures: Map<string, string>
    }
  }
}

export function refuseSecondPicture({ pendingProfilePictureAt }: SessionUser): void {
  if (pendingProfilePictureAt) {
    refuse('PICTURE_PENDING', 'Your previous profile picture has not been approved yet.', 409)
  }
}

/** Shows a new profile picture, or keeps it for the staff. True when it waits. */
export function takePicture({ clock, db }: Service, user: SessionUser, picture: string): boolean {
  const { picturesWait, pictures } = db.approvals
  if (picturesWait) {
    pictures.set(user._id, picture)
    user.pendingProfilePictureAt = new Date(clock.now()).toISOString()
  } else user.profilePicture = picture
  return picturesWait
}

export function withdrawPicture({ db }: Pick<Service, 'db'>, user: SessionUser): void {
  db.approvals.pictures.delete(user._id)
  user.pendingProfilePictureAt = undefined
}

export function refuseNewNickname({ clock, db }: Service, user: SessionUser, nickname: string): void {
  const { pendingNickname, nextNicknameChangeAt = '' } = user
  if (pendingNickname && pendingNickname !== nickname) {
    refuse('NICKNAME_PENDING', 'Your previous nickname has not been approved yet.', 409)
  }
  if (Date.parse(nextNicknameChangeAt) > clock.now()) {
    refuse('NICKNAME_LOCKED', 'You cannot change your nickname yet.', 409)
  }
  refuseNickname(db, nickname, user)
}

/** The same for nicknames. The first one of a new account never waits: it would have none. */
export function takeNickname({ db }: Service, user: SessionUser, nickname: string): boolean {
  const isPending = user.profileCompleted === true && (db.approvals.nicknamesWait || user.pendingNickname === nickname)
  if (isPending) user.pendingNickname = nickname
  else user.username = nickname
  return isPending
}

/** The staff has seen what somebody has waiting. */
export function settleApprovals({ db }: Service, user: SessionUser, isApproved: boolean): void {
  const { pendingNickname } = user
  const picture = db.approvals.pictures.get(user._id)
  if (isApproved && pendingNickname) {
    // Somebody may have taken it meanwhile.
    refuseNickname(db, pendingNickname, user)
    user.username = pendingNickname
  }
  if (isApproved && picture) user.profilePicture = picture
  user.pendingNickname = undefined
  withdrawPicture({ db }, user)
}
