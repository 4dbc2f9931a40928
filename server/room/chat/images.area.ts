import { textsIn } from '../../core/forms'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { packsOf, quotaOf } from '../../mall/holdings'
import { showPhoto } from '../guests'
import { findRoom } from '../rooms'
import { findLine, removeLine } from './chat'
import { isModerator } from './chatRights'
import { IMAGE_PAUSE_SEC, sendImage, settleImages } from './images'

const codes = [
  'NO_QUOTA',
  'COOLDOWN',
  'YV-IMG-BLOCKED',
  'ROOM_IMAGES_OFF',
  'FEATURE_OFF',
  'CHAT_LOCKED',
  'YV-CHAT-MUTED',
  'TOO_LARGE',
  'FAILED',
] as const
const SEND = 'POST /room-images/send'

/** Pictures in the chat of a room. */
export const area: Area = (service) => {
  const { bots, control, db, faults, push, route, seed } = service
  seed('roomImages', () => ({ isOn: true, wait: false, waiting: [], sent: new Map() }))

  route('GET /room-images/quota', ({ user, params }) => ({
    quota: quotaOf(db, user._id, 'room_image'),
    settings: { enabled: db.roomImages.isOn, cooldownSec: IMAGE_PAUSE_SEC },
    packs: packsOf(db, 'room_image'),
    roomAllows: db.rooms.get(params.roomId)?.allowImages !== false,
  }))

  route(SEND, ({ user, body, files }) => {
    const { roomId = '', replyTo } = textsIn(body)
    return sendImage(service, user, { roomId, file: files.image, replyTo })
  })

  route('DELETE /room-images/:roomId/:messageId', ({ user, params }) => {
    const room = findRoom(db, params.roomId)
    const line = findLine(db, room, params.messageId)
    if (line?.type !== 'image') return refuse('MESSAGE_NOT_FOUND', 'This picture is gone already.', 404)
    const mayRemove = line.from === user._id || user.role === 'admin' || isModerator(db, room, user)
    if (!mayRemove) refuse('ERROR_PERMISSION', 'Only the host and admins can do this.', 403)
    removeLine(service, room, line)
  })

  control.add({
    area: 'Room extras',
    label: 'Pictures in rooms',
    fields: () => ({ on: db.roomImages.isOn, waitForApproval: db.roomImages.wait }),
    run({ on, waitForApproval }) {
      db.roomImages.isOn = on
      db.roomImages.wait = waitForApproval
    },
  })
  control.add({
    area: 'Room extras',
    label: 'Settle waiting pictures',
    fields: () => ({ answer: ['approve', 'refuse'] }) as const,
    run: ({ answer }) => settleImages(service, answer === 'approve'),
  })
  control.add({
    area: 'Room extras',
    label: 'Next picture in a room',
    fields: () => ({ answer: [...codes, 'none'] }) as const,
    run({ answer }) {
      const body = JSON.stringify({ success: false, error: answer })
      faults.add(SEND, 1, answer === 'none' ? { kind: 'never' } : { kind: 'instead', status: 400, body })
    },
  })

  bots.add(
    () => 180_000 + Math.random() * 120_000,
    () => {
      for (const room of db.rooms.values()) if (push.inRoom(room._id).length > 0) showPhoto(service, room)
    },
  )
}
