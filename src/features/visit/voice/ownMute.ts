import { emitWithAck } from '@/core/connection/emitWithAck'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { SURPRISE_MS } from '@/ui/sheets/pressShield'
import { roomSocket } from '../line/roomSocket'
import { useRoomVisit } from '../roomVisit'
import { type RoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import { type MicEvent, nextMic } from './micFacts'
import { applySound, setVoice, voiceEvents } from './voiceLink'
import { isHeldShut, isSeatMuted, microphoneLook, voiceLine } from './voiceState'

const ANSWER_MS = 4000
const REST_MS = 800

type Refusal = { title: 'room.info' | 'voice.pleaseWait'; message: RefusalText; icon: IconName; isWarning?: boolean }
type RefusalText =
  | 'voice.pleaseTakeSeatFirst'
  | 'voice.audioConnectionFailed'
  | 'voice.audioConnectionInProgress'
  | 'voice.audioStillConnecting'
  | 'voice.micBanned'
  | 'voice.hostForceMuted'

/** Why the microphone button does nothing now. Null when it may. */
function muteRefusal(room: RoomState): Refusal | null {
  const { mySeat, voice } = room
  const info = (message: RefusalText): Refusal => ({ title: 'room.info', message, icon: 'information-circle-outline' })
  const warning = (message: RefusalText): Refusal => ({
    title: 'room.info',
    message,
    icon: 'mic-off-outline',
    isWarning: true,
  })
  if (mySeat === null) return info('voice.pleaseTakeSeatFirst')
  if (voice.state === 'off') return info('voice.audioConnectionFailed')
  if (voice.state === 'connecting') return info('voice.audioConnectionInProgress')
  if (voice.isMicBanned) return warning('voice.micBanned')
  if (!voice.mayPublish) {
    return {
      title: 'voice.pleaseWait',
      message: 'voice.audioStillConnecting',
      icon: 'hourglass-outline',
      isWarning: true,
    }
  }
  return isHeldShut(room) ? warning('voice.hostForceMuted') : null
}

type Look = ReturnType<typeof microphoneLook>
const mutes = (look: Look) => look === 'open' || look === 'reconnecting'

/** When voice last went for good, or came back: "Reconnect" took the place of "Mute", or gave it back. */
let turnedAt = Number.NEGATIVE_INFINITY
const isGone = ({ voice }: RoomState) => voiceLine(voice) === 'gone'
useRoom.subscribe((room, before) => {
  if (isGone(room) !== isGone(before)) turnedAt = performance.now()
})

/** The microphone button. It means what it showed as it was pressed, and switches at once. */
export function pressMicrophone(shown: Look): unknown {
  const room = useRoom.getState()
  if (room.voice.isMicResting) return
  // Whoever wants to be silent needs no line for it.
  const isMuting = mutes(shown)
  // They may still mean what stood there before, and nobody is heard by mistake.
  if (!isMuting && performance.now() - turnedAt < SURPRISE_MS) return rest()
  if (!isMuting && voiceLine(room.voice) === 'gone') {
    rest()
    return voiceEvents.emit('wanted')
  }
  // It has changed since the button was drawn: "Reconnect" must not open what they have muted.
  if (!isMuting && shown !== microphoneLook(room)) return
  const refusal = isMuting ? null : muteRefusal(room)
  if (refusal) {
    const t = i18n.bind('liveRoom')
    const { title, message, icon, isWarning } = refusal
    return dialog.tell({ title: t(title), message: t(message), icon, tone: isWarning ? 'warning' : 'info' })
  }
  switchMicrophone(isMuting ? 'mute' : 'open')
}

/** Calls off the end of the button's last rest, where another begins. */
let restLonger = () => {}

/** Whoever is about to press for the same finds the button at rest, or they would undo it. */
function rest(): void {
  restLonger()
  setVoice({ isMicResting: true })
  restLonger = visit.after(REST_MS, () => setVoice({ isMicResting: false }))
}

export function switchMicrophone(to: 'mute' | 'open'): void {
  rest()
  tellMic(to)
}

/** All that changes what is known of the own microphone. The track follows by itself. */
export function tellMic(event: MicEvent): void {
  const { mic } = useRoom.getState()
  const next = nextMic(mic, event)
  if (next === mic) return
  useRoom.setState({ mic: next })
  if (next.told === 'asked') askRoom(next.wants === 'muted')
}

let questions = 0

/** A mute holds, whatever becomes of this. An opening that the room won't have, or doesn't answer, is taken back. */
async function askRoom(isMuted: boolean): Promise<void> {
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  const mine = ++questions
  const options = { timeoutMs: ANSWER_MS, queueIfOffline: true, queueKey: 'toggle_mic:self' }
  const answer = await emitWithAck(roomSocket(), 'voice:toggle_mic', { roomId, isMuted }, options)
  // The next join settles what waits for the line.
  if (signal.aborted || mine !== questions || answer.code === 'QUEUED') return
  if (answer.ok || isMuted) return tellMic('answer')
  // A seat that was given up, or a moderator, was faster.
  const { mySeat, mic } = useRoom.getState()
  if (mySeat === null || mic.told !== 'asked') return
  tellMic('mute')
  const t = i18n.bind('liveRoom')
  const fallback = t('voice.audioConnectionFailed')
  const texts = { TIMEOUT: fallback }
  dialog.fail(refusalOf(answer), { title: t('room.info'), texts, fallback, icon: 'mic-off-outline' })
}

const isBanned = ({ voice, mySeat }: RoomState) => voice.isMicBanned && mySeat !== null

// What others end doesn't open a microphone by itself.
useRoom.subscribe((room, before) => {
  const isFreed = room.mySeat === before.mySeat && isSeatMuted(before) && !isSeatMuted(room)
  if (isFreed || (isBanned(room) && !isBanned(before))) tellMic('mute')
})

/** Of everybody else, for us alone: those who come later too. */
export function toggleSound(): void {
  setVoice({ isSoundOff: !useRoom.getState().voice.isSoundOff })
  applySound()
}
