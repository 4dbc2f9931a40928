import { socketLifecycleEvents } from '@/core/buses'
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
import { applySound, setVoice, voiceEvents } from './voiceLink'
import { voiceLine } from './voiceState'

const ANSWER_MS = 4000
/** The server's echo of our change may take so long. Until then it isn't taken for a moderator's. */
const ECHO_MS = 6000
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
export function muteRefusal({ mySeat, voice, mic }: Pick<RoomState, 'mySeat' | 'voice' | 'mic'>): Refusal | null {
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
  return mic.isForced && mic.isMuted ? warning('voice.hostForceMuted') : null
}

const setMic = (change: Partial<RoomState['mic']>) => useRoom.setState(({ mic }) => ({ mic: { ...mic, ...change } }))

/** Calls off the end of the time in which the echo is ours. */
let stopWaiting = () => {}
visit.onStart(() => {
  stopWaiting = () => {}
})

function expectEcho(): void {
  stopWaiting()
  stopWaiting = visit.after(ECHO_MS, () => setMic({ isChanging: false }))
}

/** It is sent only then. */
function expectEchoAfterReconnect(): void {
  const off = socketLifecycleEvents.on('SOCKET_RECONNECTED', () => {
    off()
    expectEcho()
  })
  stopWaiting = off
}

/** The microphone button: switches at once, and back when the server won't have it. */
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
  stopWaiting()
  setVoice({ isMicResting: true })
  setMic({ isChanging: true, isSelfMuted: isMuted, ...(isMuted && { isForced: false }) })
  try {
    await (isMuted ? muteMicrophone() : unmuteMicrophone())
    if (signal.aborted) return
    // A moderator, or a seat that was given up, may have been faster.
    if (useRoom.getState().mic.isMuted === isMuted) await tellServer(isMuted)
    else setMic({ isChanging: false })
  } catch {
    // It has been said, and nothing has changed.
    if (!signal.aborted) setMic({ isChanging: false, isSelfMuted: !isMuted })
  } finally {
    if (!signal.aborted) visit.after(REST_MS, () => setVoice({ isMicResting: false }))
  }
}

async function tellServer(isMuted: boolean): Promise<void> {
  const { signal } = visit
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  const options = { timeoutMs: ANSWER_MS, queueIfOffline: true, queueKey: 'toggle_mic:self' }
  const answer = await emitWithAck(roomSocket(), 'voice:toggle_mic', { roomId, isMuted }, options)
  const { ok, error, code } = answer
  if (signal.aborted) return
  if (code === 'QUEUED') return expectEchoAfterReconnect()
  // The answer alone may be lost: then the echo still comes.
  if (ok || error === 'ack_timeout') expectEcho()
  if (ok) return

  setMic({ isSelfMuted: !isMuted, ...(error !== 'ack_timeout' && { isChanging: false }) })
  await (isMuted ? unmuteMicrophone() : muteMicrophone()).catch(() => {})
  const t = i18n.bind('liveRoom')
  const fallback = t('voice.audioConnectionFailed')
  dialog.fail(refusalOf(answer), { title: t('room.info'), fallback, icon: 'mic-off-outline' })
}

/** Of everybody else, for us alone: those who come later too. */
export function toggleSound(): void {
  setVoice({ isSoundOff: !useRoom.getState().voice.isSoundOff })
  applySound()
}
