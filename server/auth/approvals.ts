import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { deleteFile } from '../files/saveFile'
import { tellVerdict } from '../notifications/verdicts'
import { tellOfLook } from '../room/looks/tellOfLook'
import { decideNickname } from './nicknames'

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

export function submitPicture({ clock, db }: Service, user: SessionUser, picture: string): void {
  db.approvals.pictures.set(user._id, picture)
  user.pendingProfilePictureAt = new Date(clock.now()).toISOString()
}

/** Shows a new profile picture, or keeps it for the staff. True when it waits. */
export function takePicture(service: Service, user: SessionUser, picture: string): boolean {
  const { picturesWait } = service.db.approvals
  if (picturesWait) submitPicture(service, user, picture)
  else user.profilePicture = picture
  return picturesWait
}

export function withdrawPicture({ db }: Pick<Service, 'db'>, user: SessionUser): void {
  db.approvals.pictures.delete(user._id)
  user.pendingProfilePictureAt = undefined
}

/** The staff's word on a profile picture that waits. */
export async function decidePicture(
  service: Service,
  user: SessionUser,
  isApproved: boolean,
  reason?: string,
): Promise<void> {
  const picture = service.db.approvals.pictures.get(user._id)
  if (!picture) return
  withdrawPicture(service, user)
  if (isApproved) {
    user.profilePicture = picture
    tellOfLook(service, user)
  }
  tellVerdict(service, user._id, { about: 'picture', isApproved, reason })
  // They may have sent the one they have.
  if (!isApproved && picture !== user.profilePicture) await deleteFile(picture)
}

/** The staff has seen what somebody has waiting. */
export function settleApprovals(service: Service, user: SessionUser, isApproved: boolean): Promise<void> {
  decideNickname(service, user, isApproved)
  return decidePicture(service, user, isApproved)
}
