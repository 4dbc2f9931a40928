import type { CropRect } from '@protocol/rooms'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import sharp from 'sharp'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { SentFile } from '../files/forms'
import { saveFile } from '../files/saveFile'
import { type Room, tellHomes } from './rooms'
import { tellRoom } from './tellRoom'

const MAX_BYTES = 10 * 1024 * 1024
const SIDE = 512

declare module '../core/db' {
  interface Db {
    /** Whether new covers are shown only after the staff has seen them. */
    coversWait: { on: boolean }
  }
}

/** The part to show, as the form names it. */
function cropIn(form: Record<string, unknown>): CropRect | undefined {
  if (form.cropX === undefined) return undefined
  const [x = 0, y = 0, w = 0, h = 0] = [form.cropX, form.cropY, form.cropW, form.cropH].map(Number)
  const fits = (from: number, length: number) => from >= 0 && length > 0 && from + length < 1.001
  return fits(x, w) && fits(y, h) ? { x, y, w, h } : refuse('VALIDATION_ERROR', 'The crop lies outside the picture.')
}

/** Makes a cover of a picture or GIF, and gives its address. */
export async function receiveCover(
  { content }: SentFile,
  form: Record<string, unknown>,
  mayMove = true,
): Promise<string> {
  if (content.length > MAX_BYTES) refuse('FILE_TOO_LARGE', 'Room covers have at most 10 MB.', 413)
  const type = mediaTypeOf(content)
  // Nothing here could cut one, or turn it into a picture that moves.
  if (type?.startsWith('video/')) refuse('WRONG_FILE_TYPE', 'This server takes no videos as room covers.')
  if (!type) refuse('WRONG_FILE_TYPE', 'Files of this type are not accepted.')
  const isMoving = type === 'image/gif'
  if (isMoving && !mayMove) {
    refuse('VIP_REQUIRED', 'GIF cover images are only available for VIP 5 members.', 403)
  }
  const crop = cropIn(form)
  const cover = await cut(content, isMoving, crop).catch(() =>
    refuse('WRONG_FILE_TYPE', 'This picture cannot be read.'),
  )
  return saveFile(new SentFile(cover, 'cover.webp'), ['image'])
}

async function cut(content: Buffer, isMoving: boolean, crop: CropRect = { x: 0, y: 0, w: 1, h: 1 }): Promise<Buffer> {
  const { autoOrient } = await sharp(content).metadata()
  const { width, height } = autoOrient
  const left = Math.min(Math.round(crop.x * width), width - 1)
  const top = Math.min(Math.round(crop.y * height), height - 1)
  return sharp(content, { animated: isMoving })
    .autoOrient()
    .extract({
      left,
      top,
      width: Math.max(1, Math.min(Math.round(crop.w * width), width - left)),
      height: Math.max(1, Math.min(Math.round(crop.h * height), height - top)),
    })
    .resize(SIDE, SIDE)
    .webp({ quality: 82, effort: 2 })
    .toBuffer()
}

/** Shows a new cover, or keeps it for the staff. True when it waits. */
export function takeCover({ clock, db }: Service, room: Room, image: string | undefined): boolean {
  const isPending = image !== undefined && db.coversWait.on
  if (isPending) room.pendingCover = { image, since: clock.now() }
  else if (image) room.coverImage = image
  return isPending
}

/** The staff has seen it. The room hears in both cases: until then it takes no other one. */
export function settleCover(service: Service, room: Room, isApproved: boolean): void {
  if (!room.pendingCover) return
  if (isApproved) room.coverImage = room.pendingCover.image
  room.pendingCover = undefined
  const { coverImage = null } = room
  tellRoom(service, room, 'room:updated', { room: { coverImage, coverPendingSince: null } })
  if (isApproved) tellHomes(service, { type: 'updated', roomId: room._id, coverImage })
}
