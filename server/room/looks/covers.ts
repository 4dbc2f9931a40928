import type { SentFile } from '../../core/forms'
import type { Service } from '../../core/service'
import { receivePicture } from '../../files/receivePicture'
import { deleteFile } from '../../files/saveFile'
import { tellVerdict } from '../../notifications/verdicts'
import { type Room, tellHomes } from '../rooms'
import { tellRoom } from '../tellRoom'

declare module '../../core/db' {
  interface Db {
    /** Whether new covers are shown only after the staff has seen them. */
    coversWait: { on: boolean }
  }
}

export const receiveCover = (file: SentFile, form: object, mayMove = true): Promise<string> =>
  receivePicture(file, form, { use: 'room covers', mayMove })

/** Shows a new cover, or keeps it for the staff. True when it waits. */
export function takeCover({ clock, db }: Service, room: Room, image: string | undefined): boolean {
  const isPending = image !== undefined && db.coversWait.on
  if (isPending) room.pendingCover = { image, since: clock.now() }
  else if (image) room.coverImage = image
  return isPending
}

/** The staff has seen it. The room hears in both cases: until then it takes no other one. */
export async function settleCover(service: Service, room: Room, isApproved: boolean, reason?: string): Promise<void> {
  const { image } = room.pendingCover ?? {}
  if (!image) return
  if (isApproved) room.coverImage = image
  room.pendingCover = undefined
  const { coverImage = null } = room
  tellRoom(service, room, 'room:updated', { room: { coverImage, coverPendingSince: null } })
  if (isApproved) tellHomes(service, { type: 'updated', roomId: room._id, coverImage })
  tellVerdict(service, room.host._id, { about: 'cover', isApproved, reason })
  // They may have sent the one it has.
  if (!isApproved && image !== coverImage) await deleteFile(image)
}
