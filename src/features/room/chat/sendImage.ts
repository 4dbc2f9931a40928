import { Keyboard } from 'react-native'
import { isLost } from '@/core/calls/requestKeys'
import { unlessDone } from '@/core/calls/unlessDone'
import { pause } from '@/core/pause'
import { readMessageRights } from '@/features/mall/messageRights'
import { pushToast } from '@/features/notifications/toasts'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { isTyping } from '@/platform/screen/isTyping'
import { ownFiles } from '@/platform/storage/ownFiles'
import { ownSentenceFor } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'
import { cancelReply, closeChatInput } from './chatInput'
import { openPacks } from './quotas'
import { changeRights, knownRights, refusalIn, sendRoomImage } from './roomImages'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** An own picture: being chosen, or how much of it has gone out, in percent. It outlives the input it came from. */
    ownImage: 'choosing' | number | null
  }
}
addRoomState({ ownImage: null })

const KEYBOARD_MS = 600
/** So long an answer may follow the picture itself. */
const ANSWER_MS = 2000

const t = i18n.bind('liveRoom')

const showOwnImage = (ownImage: 'choosing' | number | null) => useRoom.setState({ ownImage })

/** Lets them choose a picture and sends it to the room, as an answer too. One at a time. */
export async function sendImage(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || useRoom.getState().ownImage !== null) return
  showOwnImage('choosing')
  const file = await chooseImage(signal)
  const isSent = file !== undefined && !signal.aborted && (await transmit(roomId, file, signal))
  if (signal.aborted) return
  showOwnImage(null)
  // It stayed open for the progress alone.
  if (isSent && !isTyping()) closeChatInput()
}

async function chooseImage(signal: AbortSignal): Promise<PickedFile | undefined> {
  try {
    await hideKeyboard()
    const [file] = await pickMedia({ kinds: ['image'], quality: 0.9, maxSide: 1600 })
    return file
  } catch {
    if (!signal.aborted) tell(t('roomImage.failed'))
  }
}

/** A gallery that opens while the keyboard still moves gets stuck on some phones. */
function hideKeyboard(): Promise<void> | undefined {
  if (!Keyboard.isVisible()) return
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer)
      hiding.remove()
      resolve()
    }
    const timer = setTimeout(end, KEYBOARD_MS)
    const hiding = Keyboard.addListener('keyboardDidHide', end)
    Keyboard.dismiss()
  })
}

/** Whether the server has taken it. */
async function transmit(roomId: string, file: PickedFile, signal: AbortSignal): Promise<boolean> {
  const { replyingTo } = useRoom.getState().chat
  const onProgress = (share: number) => {
    if (!signal.aborted) showOwnImage(Math.round(100 * share))
  }
  showOwnImage(0)
  try {
    const { quota = 0 } = knownRights(roomId) ?? {}
    const answer = await unlessShown(
      sendRoomImage(roomId, file, { replyTo: replyingTo?.messageId, signal, onProgress }),
    )
    if (signal.aborted) return false
    changeRights(roomId, { quota: answer === 'shown' ? Math.max(0, quota - 1) : Number(answer?.quota) || 0 })
    // By now they may be answering another line.
    if (useRoom.getState().chat.replyingTo === replyingTo) cancelReply()
    if (answer !== 'shown' && answer?.pending)
      pushToast({ type: 'info', title: t('roomImage.title'), message: t('roomImage.held') })
    return true
  } catch (error) {
    if (!signal.aborted && !isSilent(error)) explain(roomId, error)
    return false
  } finally {
    ownFiles.release(file.uri)
  }
}

const lastOwnImage = () => {
  const { me } = useRoom.getState()
  const line = messagesStore.get().findLast((line) => line.type === 'message' && line.image && line.senderId === me.id)
  return line?.id
}

/** When everybody sees the picture and its answer got lost, nobody should hear that it failed. */
function unlessShown<Answer>(answer: Promise<Answer>): Promise<Answer | 'shown'> {
  const before = lastOwnImage()
  const isOut = () => useRoom.getState().ownImage === 100
  let off = () => {}
  const shown = new Promise<'shown'>((resolve) => {
    off = messagesStore.subscribe(() => {
      const last = lastOwnImage()
      if (isOut() && last && last !== before) resolve('shown')
    })
  })
  const answered = answer.catch((error) => unlessDone(error, async () => (isOut() ? shown : null)))
  const overdue = shown.then(() => pause(ANSWER_MS)).then(() => shown)
  return Promise.race([answered, overdue]).finally(() => off())
}

function explain(roomId: string, error: unknown): void {
  const { code = '', retryAfter } = refusalIn(error)
  if (isLost(error)) void readMessageRights('room_image')
  if (code === 'NO_QUOTA') {
    changeRights(roomId, { quota: 0 })
    openPacks('imagePacks')
    return
  }
  if (code === 'ROOM_IMAGES_OFF' || code === 'FEATURE_OFF') changeRights(roomId, { isOn: false })
  tell(...wordsFor(code, retryAfter || knownRights(roomId)?.cooldownSec || 30))
}

function wordsFor(code: string, sec: number): [message: string, title?: string] {
  switch (code) {
    case 'COOLDOWN':
      return [t('roomImage.cooldown', { sec })]
    case 'YV-IMG-BLOCKED':
      return [t('roomImage.blocked'), t('roomImage.blockedTitle')]
    case 'ROOM_IMAGES_OFF':
      return [t('roomImage.roomOff')]
    case 'FEATURE_OFF':
      return [t('roomImage.featureOff')]
    case 'CHAT_LOCKED':
      return [t('chat.chatLockedMessage'), t('chat.chatLocked')]
    case 'YV-CHAT-MUTED':
      return [t('roomImage.muted')]
    case 'TOO_LARGE':
      return [t('roomImage.tooLarge')]
    default:
      return [ownSentenceFor(code) || t('roomImage.failed')]
  }
}

/** Uploads take their time: by then they may be writing. */
const tell = (message: string, title = t('roomImage.title')) =>
  void dialog.tell({
    title,
    message,
    icon: 'image-outline',
    iconColor: colors.error,
    isNews: true,
    until: visit.signal,
  })
