import { emitWithAck } from '@/core/connection/emitWithAck'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { roomSocket } from '../line/roomSocket'
import { useRoomVisit } from '../roomVisit'
import { type RoomState, useRoom } from '../useRoom'
import { visit } from '../visit'
import { muteMicrophone, unmuteMicrophone } from './microphone'
import { applySound, setVoice, voiceConnection, voiceEvents } from './voiceLink'
import { isHeldShut, voiceLine } from './voiceState'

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
  const { mySeat, voice, mic } = room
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
  if (!voice.mayPublish) {
    return {
      title: 'voice.pleaseWait',
      message: 'voice.audioStillConnecting',
      icon: 'hourglass-outline',
      isWarning: true,
    }
  }
  if (voice.isMicBanned) return warning('voice.micBanned')
  return isHeldShut(room) && mic.isMuted ? warning('voice.hostForceMuted') : null
}

const setMic = (change: Partial<RoomState['mic']>) => useRoom.setState(({ mic }) => ({ mic: { ...mic, ...change } }))

/** The microphone button: switches at once. Only an opening needs the server's consent. */
export async function pressMicrophone(): Promise<void> {
  const t = i18n.bind('liveRoom')
  const state = useRoom.getState()
  if (state.voice.isMicResting) return
  if (voiceLine(state.voice) === 'gone') return voiceEvents.emit('wanted')
  const refusal = muteRefusal(state)
  if (refusal) {
    const { title, message, icon, isWarning } = refusal
    return dialog.tell({ title: t(title), message: t(message), icon, tone: isWarning ? 'warning' : 'info' })
  }

  const { signal } = visit
  const isMuted = !state.mic.isMuted
  setVoice({ isMicResting: true })
  setMic({ isSelfMuted: isMuted, ...(isMuted && { isForced: false }) })
  try {
    await (isMuted ? muteMicrophone() : unmuteMicrophone())
    if (!signal.aborted) tellRoom(isMuted)
  } catch {
    // It has been said, and nothing has changed.
    if (!signal.aborted) setMic({ isSelfMuted: !isMuted })
  } finally {
    if (!signal.aborted) visit.after(REST_MS, () => setVoice({ isMicResting: false }))
  }
}

/** A mute holds, whatever becomes of this. An opening that the server won't have, or doesn't answer, is taken back. */
export async function tellRoom(isMuted: boolean): Promise<void> {
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  // A moderator, or a seat that was given up, may have been faster.
  const isStillTrue = () => !signal.aborted && useRoom.getState().mic.isMuted === isMuted
  if (!roomId || !isStillTrue()) return
  const options = { timeoutMs: ANSWER_MS, queueIfOffline: true, queueKey: 'toggle_mic:self' }
  const answer = await emitWithAck(roomSocket(), 'voice:toggle_mic', { roomId, isMuted }, options)
  if (answer.ok || isMuted || !isStillTrue()) return

  await muteInBoth()
  const t = i18n.bind('liveRoom')
  const fallback = t('voice.audioConnectionFailed')
  dialog.fail(refusalOf(answer), { title: t('room.info'), fallback, icon: 'mic-off-outline' })
}

voiceEvents.on('microphoneLost', () => tellRoom(true))

/** Here and in the room's record, until our own tap. */
async function muteInBoth(): Promise<void> {
  setMic({ isSelfMuted: true })
  const muted = muteMicrophone()
  tellRoom(true)
  await muted
}

/** Others have opened it, and it stays closed: the room has to show that. Without voice here, the next join does it. */
export async function stayMuted(): Promise<void> {
  if (voiceConnection()) await muteInBoth()
}

/**
 * After each join with a seat, `wasMuted` tells how the microphone stands in the room's record. During a break either side
 * may have missed something: muted in one is muted in both.
 */
export async function agreeWithRoom(wasMuted: Promise<boolean>): Promise<void> {
  const { signal } = visit
  const isMutedThere = await wasMuted
  const { mic, voice } = useRoom.getState()
  if (!signal.aborted && isMutedThere !== (mic.isSelfMuted || voice.isMicBanned)) await muteInBoth()
}

/** Of everybody else, for us alone: those who come later too. */
export function toggleSound(): void {
  setVoice({ isSoundOff: !useRoom.getState().voice.isSoundOff })
  applySound()
}
