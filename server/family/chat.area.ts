/*
 * Connects the family chat to the app: history, unread count and uploads go over HTTP, live
 * messages over the socket. The handlers find the person's family and tidy the input, while the
 * chat functions check, store and spread the messages. Handlers wrapped in `withCode` answer a
 * refusal with its error code.
 */
import { withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { chatOf, countUnseen, messageRecord, messagesBefore, remove, send, WATCHERS } from './chat'
import { familyOf, ownFamily } from './families'
import { keepPicture } from './pictures'

const LONGEST_PAGE = 100

/** The chat of each family. */
export const area: Area = (service) => {
  const { db, onEvent, route } = service

  route('GET /family/chat/history', ({ user, params }) => {
    const family = familyOf(db, user._id)
    if (!family) return { messages: [], hasMore: false, familyId: null }
    // A missing, unreadable or zero limit becomes 30, -5 becomes 1 and 500 becomes 100.
    const size = Math.min(Math.max(Number(params.limit) || 30, 1), LONGEST_PAGE)
    // Without a readable date the page starts at the newest message. `wanted` is not cut yet, so
    // its length shows whether more follow.
    const wanted = messagesBefore(family, Date.parse(params.before ?? '') || Number.POSITIVE_INFINITY)
    return {
      messages: wanted.slice(0, size).map((message) => messageRecord(service, user._id, message)),
      hasMore: wanted.length > size,
      familyId: family._id,
    }
  })
  route('GET /family/chat/unread', ({ user: { _id } }) => {
    const family = familyOf(db, _id)
    return { count: family ? countUnseen(family, _id) : 0 }
  })
  route('POST /family/chat/read', ({ user: { _id } }) => {
    const { members, messages = [] } = familyOf(db, _id) ?? {}
    const member = members?.get(_id)
    // Takes the time of the last message, not of the clock, because `write` may date a message
    // slightly ahead of the clock. An empty chat leaves `seenAt` as it was.
    if (member) member.seenAt = messages.at(-1)?.at ?? member.seenAt
  })
  route('POST /family/chat/image', async ({ user, files }) => {
    // Asked before saving, so that a person without a family leaves no file behind.
    ownFamily(db, user)
    return { imageUrl: keepPicture(db, user, await saveFile(files.images, ['image'])) }
  })

  // It ties this one connection: after a break each has to join again.
  onEvent('family:join_chat', (user, _data, socket) =>
    withCode(async () => {
      await socket.join(chatOf(ownFamily(db, user)))
      return { ok: true }
    }),
  )
  onEvent('family:leave_chat', ({ _id }, _data, socket) => {
    const family = familyOf(db, _id)
    if (family) socket.leave(chatOf(family))
  })
  onEvent('family:send_message', (user, data) =>
    withCode(async () => {
      send(service, user, data)
      return { ok: true }
    }),
  )
  onEvent('family:delete_message', (user, { messageId }) =>
    withCode(async () => {
      remove(service, user, messageId)
      return { ok: true }
    }),
  )
  // No membership is asked here, since `write` picks the family's members among the watchers for
  // each message.
  onEvent('family:watch', (_user, _data, socket) => void socket.join(WATCHERS))
  onEvent('family:unwatch', (_user, _data, socket) => void socket.leave(WATCHERS))
}
