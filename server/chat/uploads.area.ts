/*
 * Takes in files for conversations and turns them into messages. Each route checks the receiver,
 * saves the files and checks again, because things may change while saving. Photos and videos are
 * sent at once. A clip is written but held, until the `chat_voice` event brings its address and
 * length, releases it and lets the receiver react.
 */
import type { SessionUser } from '@protocol/auth'
import { filesUnder, textsIn } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { savePhoto } from '../files/savePhoto'
import { isVip5 } from '../people/isVip5'
import { conversationBetween, conversationId, findConversation, partnerIn, recordFor } from './conversations'
import { checkMayWrite, ownWords, refusalFor, release, write } from './messages'
import { attend, send } from './send'

const MOST_PHOTOS = 5
/**
 * In seconds. The check allows a little less than one more: 60.9 passes, 61 is refused.
 */
const LONGEST_VIDEO = 60

/** Photos, clips and videos that people send each other. */
export const area: Area = (service) => {
  const { db, onEvent, route } = service

  // Returns the receiver or ends the call with a refusal; a missing id counts as an unknown
  // person.
  function receiver(from: SessionUser, id = ''): SessionUser {
    const to = db.people.get(id) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.')
    checkMayWrite(service, from, to)
    return to
  }

  route('POST /chat/upload/images', async ({ user, body }) => {
    const { recipientId, messageText = '' } = textsIn(body)
    const photos = filesUnder('images', body)
    if (photos.length === 0) refuse('NO_FILE', 'No photo has arrived.')
    if (photos.length > MOST_PHOTOS) refuse('TOO_MANY_FILES', `At most ${MOST_PHOTOS} photos go together.`)
    // This first check spares saving files for somebody who can't get them.
    receiver(user, recipientId)
    // A blank caption stays empty, and the last photo then says "Image" like the others.
    const caption = messageText.trim() && ownWords(messageText)
    // Keeps the order of the photos, whichever is done first. If one fails, none is sent.
    const stored = await Promise.all(photos.map(savePhoto))
    // Somebody may have been blocked meanwhile.
    const to = receiver(user, recipientId)
    const messages = stored.map((media, i) => {
      const isLast = i === stored.length - 1
      return send(service, user, to, { kind: 'image', media, content: (isLast && caption) || 'Image' })
    })
    return {
      conversationId: conversationId(user._id, to._id),
      messages: messages.map((message) => recordFor(db, user._id, message)),
    }
  })

  route('POST /chat/upload/voice', async ({ user, body, files }) => {
    const { recipientId } = textsIn(body)
    receiver(user, recipientId)
    const compressedUrl = await saveFile(files.voice, ['sound'])
    const to = receiver(user, recipientId)
    const clip = { kind: 'voice', content: 'Voice message', media: { compressedUrl }, isHeld: true } as const
    // Uses `write` and not `send`, so nobody reacts to a clip that is still held.
    const message = write(service, user, to, clip)
    return { conversationId: conversationId(user._id, to._id), message: recordFor(db, user._id, message) }
  })

  onEvent('chat_voice', (user, { recipientId, voiceUrl, duration }) => {
    const to = db.people.get(recipientId)
    const conversation = conversationBetween(db, user._id, recipientId)
    // The app names the whole address while the stored one is just its end. Asking for `isHeld`
    // makes a repeated announcement find nothing.
    const clip = conversation?.messages.find(
      ({ from, media, isHeld }) => isHeld && from === user._id && voiceUrl.endsWith(`${media?.compressedUrl}`),
    )
    if (!to || !conversation || !clip?.media || refusalFor(service, user._id, recipientId)) return
    // Set before the release, so the receiver gets the clip with its length.
    clip.media.duration = duration
    release(service, conversation, clip)
    attend(service, user, to, clip)
  })

  route('POST /chat/upload/video', async ({ user, body, files }) => {
    if (!isVip5(user)) refuse('VIP_REQUIRED', 'Videos can be sent from VIP 5 on.', 403)
    const { conversationId: id = '', duration: length } = textsIn(body)
    // The receiver comes from the conversation, which has to be one of the user's own.
    const partner = partnerIn(findConversation(db, user, id), user._id)
    receiver(user, partner)
    // Missing, zero or unreadable lengths become undefined.
    const duration = Number(length) || undefined
    // Cameras end a little late.
    if (duration && duration >= LONGEST_VIDEO + 1) {
      refuse('VIDEO_TOO_LONG', `Videos last up to ${LONGEST_VIDEO} seconds.`)
    }
    const originalUrl = await saveFile(files.video, ['video'])
    const to = receiver(user, partner)
    const media = { originalUrl, duration }
    const { _id } = send(service, user, to, { kind: 'video', media, content: 'Video message' })
    return { messageId: _id, videoUrl: originalUrl, duration, conversationId: id }
  })
}
