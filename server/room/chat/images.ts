import type { SessionUser } from '@protocol/auth'
import type { RoomChatRecord } from '@protocol/roomChat'
import sharp from 'sharp'
import type { SentFile } from '../../core/forms'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { saveFile } from '../../files/saveFile'
import { changeQuota, quotaOf } from '../../mall/holdings'
import { findInside, type Room } from '../rooms'
import { findLine, say } from './chat'
import { mayWrite } from './chatRights'

export const IMAGE_PAUSE_SEC = 30
const MAX_BYTES = 10 * 1024 * 1024

type Picture = NonNullable<RoomChatRecord['image']>
/** `replyTo`: the line that it answers. */
type SentPicture = { roomId: string; file: SentFile | undefined; replyTo?: string }
type HeldPicture = { from: string; room: Room; image: Picture; replyTo?: string }

declare module '../../core/db' {
  interface Db {
    roomImages: {
      isOn: boolean
      /** Whether the staff sees new ones before the room does. */
      wait: boolean
      waiting: HeldPicture[]
      /** When people sent one last, by their id. */
      sent: Map<string, number>
    }
  }
}

function refuseSender({ db }: Service, room: Room, user: SessionUser): void {
  if (!db.roomImages.isOn) refuse('FEATURE_OFF', 'Pictures are turned off.', 403)
  if (room.allowImages === false) refuse('ROOM_IMAGES_OFF', 'This room takes no pictures.', 403)
  if (!mayWrite(db, room, user)) refuse('CHAT_LOCKED', 'The chat is locked.', 403)
}

/** Takes a right and begins the pause. Gives what undoes both. */
function takeRight({ clock, db }: Service, { _id }: SessionUser): () => void {
  const { sent } = db.roomImages
  const now = clock.now()
  const restMs = (sent.get(_id) ?? 0) + IMAGE_PAUSE_SEC * 1000 - now
  if (quotaOf(db, _id, 'room_image') === 0) refuse('NO_QUOTA', 'No pictures are left.', 403)
  if (restMs > 0) refuse('COOLDOWN', 'Wait a moment.', 429, { retryAfter: Math.ceil(restMs / 1000) })
  changeQuota(db, _id, 'room_image', -1)
  sent.set(_id, now)
  return () => {
    changeQuota(db, _id, 'room_image', 1)
    sent.delete(_id)
  }
}

async function keep(file: SentFile | undefined): Promise<Picture> {
  if (file && file.content.length > MAX_BYTES) refuse('TOO_LARGE', 'Pictures have at most 10 MB.', 413)
  const url = await saveFile(file, ['image'])
  const { autoOrient } = await sharp(file?.content)
    .metadata()
    .catch(() => refuse('WRONG_FILE_TYPE', 'This picture cannot be read.'))
  return { url, width: autoOrient.width, height: autoOrient.height }
}

const show = (service: Service, { from, room, image, replyTo }: HeldPicture) =>
  say(service, room, { from, type: 'image', message: '', image, answers: findLine(service.db, room, replyTo) })

/** Shows a picture to the room, or keeps it for the staff. A refused one costs nothing. */
export async function sendImage(service: Service, user: SessionUser, { roomId, file, replyTo }: SentPicture) {
  const { db } = service
  const room = findInside(db, roomId, user)
  refuseSender(service, room, user)
  const giveBack = takeRight(service, user)
  try {
    const picture = { from: user._id, room, image: await keep(file), replyTo }
    // Somebody may have left by now, or locked the chat.
    refuseSender(service, findInside(db, roomId, user), user)
    const { wait: pending, waiting } = db.roomImages
    if (pending) waiting.push(picture)
    else show(service, picture)
    return { pending, quota: quotaOf(db, user._id, 'room_image') }
  } catch (error) {
    giveBack()
    throw error
  }
}

/** The staff has seen what waits. Who is refused hears why, and has their right back. */
export function settleImages(service: Service, isApproved: boolean): void {
  const { db, push } = service
  for (const picture of db.roomImages.waiting.splice(0)) {
    if (isApproved && picture.room.isActive) show(service, picture)
    else changeQuota(db, picture.from, 'room_image', 1)
    if (!isApproved) push.toUser(picture.from, 'moderation:notice', { kind: 'warn', category: 'room_image' })
  }
}
