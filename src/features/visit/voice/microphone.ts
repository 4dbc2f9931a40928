import { viewerRole } from '@protocol/rules/roomRoles'
import { logger } from '@/core/faults/logger'
import { audioDevice } from '@/platform/voice/audioDevice'
import { startRenderKeepAlive, stopRenderKeepAlive } from '@/platform/voice/renderKeepAlive'
import { type VoiceConnection, VoiceError } from '@/platform/voice/voiceEngine.types'
import * as seats from '../people/seats'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { createAudioQueue } from './audioQueue'
import { tellMicrophoneFailure } from './tellMicrophoneFailure'
import { captureSettings, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'
import { isHeldShut } from './voiceState'

const inTurn = createAudioQueue()

const RIGHT_MS = 3000
const MUSIC_BITRATES = [64, 96, 128]

/**
 * What the microphone should be. Opening takes long, above all while somebody is asked whether we may:
 * what is wanted by then counts, so closing always wins.
 */
let wish: 'closed' | 'muted' | 'open' = 'closed'
/** Brings the microphone there. One at a time, and again when the wish has changed meanwhile. */
let following: Promise<void> | null = null
let isWishNew = false
/** A new one is built, even where there is one. */
let isAnew = false
visit.onStart(() => {
  wish = 'closed'
})

/** The own music goes into the room. */
let isMusicActive = false
/** A phone call or a voice message has the microphone. */
let isTaken = false
let wasOpenBefore = false

export const hasMusic = (): boolean => isMusicActive

/** The button, and the own seat with it. */
function showMuted(isMuted: boolean, isLost = false): void {
  useRoom.setState((room) => ({
    mic: { ...room.mic, isMuted, isLost },
    seats: seats.patch(room.seats, room.me.id, { isMuted }),
  }))
}

const mayBeHeard = () => wish === 'open' && !isHeldShut(useRoom.getState())

function want(next: typeof wish): Promise<void> {
  wish = next
  isWishNew = true
  following ??= follow()
  return following
}

async function follow(): Promise<void> {
  try {
    while (isWishNew) {
      isWishNew = false
      await bring()
    }
  } catch (error) {
    const isMissed = wish === 'open'
    wish = 'closed'
    audioDevice.setSpeaking(false)
    if (isMissed) {
      voiceEvents.emit('microphoneLost')
      tellMicrophoneFailure(error)
    } else showMuted(true)
    throw error
  } finally {
    following = null
  }
}

async function bring(): Promise<void> {
  // Also the moment in which `following` gets its value.
  const isVoiceTaken = await audioDevice.setVoiceMuted(!mayBeHeard())
  const connection = voiceConnection()
  if (!connection) return
  const { microphone } = connection
  // Music needs the track alive, but only where the voice can be taken out of it.
  const isSilentlyLive = () => wish === 'muted' && isMusicActive && isVoiceTaken && !isHeldShut(useRoom.getState())
  const isLive = () => mayBeHeard() || isSilentlyLive()
  if (wish === 'closed') {
    await inTurn(() => connection.withdrawMicrophone())
    audioDevice.setSpeaking(false)
  } else if (!isLive()) await microphone?.mute()
  // A lost one can't be woken.
  else if (microphone && !isAnew && !useRoom.getState().mic.isLost) await microphone.unmute()
  else {
    isAnew = false
    await inTurn(() => publish(connection, isLive))
    // Another seat is told twice, by the answer and by the room: the second time finds the new one.
    useRoom.setState(({ mic }) => ({ mic: { ...mic, isLost: false } }))
  }
  await letGo()
  if (isWishNew || voiceConnection() !== connection) return
  showMuted(!mayBeHeard())
  audioDevice.ensureSpeaker()
}

async function publish(connection: VoiceConnection, isWanted: () => boolean): Promise<void> {
  const { musicBitrate, musicRed } = voiceConfig() ?? {}
  const { room, me } = useRoom.getState()
  const isMusician = viewerRole(room, me.id) !== 'user'
  const bitrate = MUSIC_BITRATES.find((kbps) => kbps === musicBitrate)
  const music = isMusician ? { bitrate: bitrate && bitrate * 1000, isRedundant: musicRed !== false } : null
  if (!(await audioDevice.requestMicrophone())) throw new VoiceError('refused')
  await audioDevice.setSpeaking(true)
  await connection.publishMicrophone(await captureSettings(), { music, isWanted })
}

/** Whoever speaks to somebody else isn't heard in the room, also when that begins while the microphone opens. */
async function letGo(): Promise<void> {
  const microphone = voiceConnection()?.microphone
  if (!isTaken || microphone?.isMuted !== false) return
  wasOpenBefore = true
  await microphone.mute()
}

voiceEvents.on('microphoneLost', () => showMuted(true, true))

/** Lets the room hear us, through a microphone that is built anew. Fails after it has said why. */
export function openMicForSeat(): Promise<void> {
  isAnew = !(following && wish === 'open')
  return want('open')
}

/** For what only a new one follows. A muted one is built anew when it opens. */
export function renewMicrophone(): void {
  isAnew = true
  if (wish === 'open') want('open').catch(() => {})
}

/** After `muteMicrophone`. Fails after it has said why. */
export const unmuteMicrophone = (): Promise<void> => want('open')

/** Muted, at once for everybody else. The own music goes on, where a phone can part it from the voice. */
export async function muteMicrophone(): Promise<void> {
  if (!isMusicActive) voiceConnection()?.silence()
  showMuted(true)
  await want('muted').catch(() => {})
}

/** After a seat. Never fails, and waits for nobody who is just being asked for the microphone. */
export async function closeMicForSeat(): Promise<void> {
  const connection = voiceConnection()
  connection?.silence()
  showMuted(true)
  const closed = want('closed').catch((error) => logger.error(error))
  if (connection?.microphone) await closed
}

/**
 * Keeps the microphone alive for the own music, also while we are muted. False: there is none to play through,
 * which has been said.
 */
export async function setMusicActive(isActive: boolean): Promise<boolean> {
  isMusicActive = isActive
  if (isActive) {
    startRenderKeepAlive(voiceConnection()?.localSound()).catch((error) =>
      logger.error(error, { kind: 'renderKeepAlive', phase: 'start' }),
    )
  } else stopRenderKeepAlive()
  const connection = voiceConnection()
  // A connection that is only being made opens the microphone by itself.
  if (connection?.state !== 'connected' || isTaken) return true
  try {
    if (isActive) await inTurn(() => connection.mixSongs())
    // Whoever came back muted has none.
    if (isActive && wish === 'closed') await want('muted')
    else if (isActive || connection.microphone) await want(wish)
    return true
  } catch (error) {
    if (isActive) tellMicrophoneFailure(error)
    return !isActive
  }
}

/** Whether the service lets the present connection speak, as soon as it says so. */
export const waitForPublishPermission = async (ms = RIGHT_MS): Promise<boolean> =>
  (await voiceConnection()?.waitForRight(Math.max(ms, audioDevice.rightsTakeMs))) ?? false

/** Afterwards it is open again if it was, and still should be. */
audioDevice.onTaken((isNow) => {
  isTaken = isNow
  const microphone = voiceConnection()?.microphone
  // Whoever only listens has nothing to wait for.
  if (isNow) return microphone?.isMuted === false && inTurn(letGo).catch((error) => logger.error(error))
  audioDevice.ensureSpeaker()
  const isWanted = wasOpenBefore && (!useRoom.getState().mic.isMuted || isMusicActive)
  wasOpenBefore = false
  if (isWanted && microphone?.isMuted) inTurn(() => microphone.unmute()).catch((error) => logger.error(error))
})

audioDevice.onRecovery(async (isForced) => {
  const connection = voiceConnection()
  if (connection?.state !== 'connected') return
  if (!isForced && (await audioDevice.isEngineRunning())) return
  await audioDevice.restartEngine()
  const microphone = connection.microphone
  if (!microphone || useRoom.getState().mic.isMuted || voiceConnection() !== connection) return
  // Starts the capture anew.
  await inTurn(async () => {
    await microphone.mute()
    await microphone.unmute()
  }).catch((error) => logger.error(error))
})
