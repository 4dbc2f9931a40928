import { viewerRole } from '@protocol/rules/roomRoles'
import { logger } from '@/core/logger'
import { audioDevice } from '@/platform/voice/audioDevice'
import { startRenderKeepAlive, stopRenderKeepAlive } from '@/platform/voice/renderKeepAlive'
import type { VoiceConnection } from '@/platform/voice/voiceEngine.types'
import { VoiceError } from '@/platform/voice/voiceEngine.types'
import { dialog } from '@/ui/dialog'
import * as seats from '../session/seats'
import { useRoom } from '../session/useRoom'
import { createAudioQueue } from './audioQueue'
import { captureSettings, setVoice, tellRefusedMicrophone, voiceConfig, voiceConnection } from './voiceLink'

const inTurn = createAudioQueue()

/** So long a toggle waits for a microphone that is just being opened. */
const PATIENCE_MS = 3000
const RIGHT_MS = 3000
const MUSIC_BITRATES = [64, 96, 128]

/** What is under way: opening can't be done twice, and a second toggle isn't carried out. */
let opening: Promise<unknown> | null = null
let isToggling = false
/** The own music goes into the room. */
let isMusicActive = false
/** Somebody's phone call has the microphone. */
let isHeldByCall = false
let wasOpenBeforeCall = false

export const hasMusic = (): boolean => isMusicActive

/** The button, and the own seat with it. */
export function showMuted(isMuted: boolean): void {
  useRoom.setState((room) => ({
    mic: { ...room.mic, isMuted },
    seats: seats.patch(room.seats, room.me.id, { isMuted }),
  }))
}

async function publish(connection: VoiceConnection): Promise<void> {
  const { musicBitrate, musicRed } = voiceConfig() ?? {}
  const { room, me } = useRoom.getState()
  const isMusician = viewerRole(room, me.id) !== 'user'
  const bitrate = MUSIC_BITRATES.find((kbps) => kbps === musicBitrate)
  const music = isMusician ? { bitrate: bitrate && bitrate * 1000, isRedundant: musicRed !== false } : null
  await connection.publishMicrophone(await captureSettings(), { music })
}

/**
 * Lets the room hear us. `isSilent`: the own music alone, which goes through the microphone too.
 * Fails when the microphone can't be had; then it shows as muted.
 */
export async function openMicForSeat({ isSilent = false } = {}): Promise<void> {
  const connection = voiceConnection()
  if (!connection || opening) return
  // A phone that can't part them gets no music rather than an open microphone.
  if (isSilent && !(await audioDevice.setVoiceMuted(true))) return closeMicForSeat()
  opening = inTurn(() => publish(connection))
  try {
    await opening
    showMuted(isSilent)
    if (!isSilent) await audioDevice.setVoiceMuted(false)
    audioDevice.ensureSpeaker()
  } catch (error) {
    showMuted(true)
    if (error instanceof VoiceError && error.failure === 'refused') return tellRefusedMicrophone()
    throw error
  } finally {
    opening = null
  }
}

/** Never fails. Silent at once, whatever else is under way. */
export async function closeMicForSeat(): Promise<void> {
  const connection = voiceConnection()
  connection?.microphone?.silence()
  showMuted(true)
  await inTurn(async () => connection?.withdrawMicrophone()).catch((error) => logger.error(error))
}

/** After being removed. */
export async function stopPublishing(): Promise<void> {
  setVoice({ mayPublish: false })
  await closeMicForSeat()
}

type Toggled = { applied: false } | { applied: true; muted: boolean }

/** Mutes or opens our own microphone, for everybody. Fails after it has said why. */
export async function toggleMute(): Promise<Toggled> {
  if (isToggling) return { applied: false }
  isToggling = true
  try {
    if (opening && !(await settlesInTime(opening))) return { applied: false }
    const muted = !useRoom.getState().mic.isMuted
    opening = setMuted(muted)
    await opening
    showMuted(muted)
    return { applied: true, muted }
  } catch (error) {
    if (error instanceof VoiceError && error.failure === 'refused') tellRefusedMicrophone()
    else {
      const message = error instanceof Error ? error.message : String(error)
      dialog.tell({ title: 'Mute Error', message, tone: 'error', icon: 'mic-off-outline' })
    }
    throw error
  } finally {
    opening = null
    isToggling = false
  }
}

async function setMuted(isMuted: boolean): Promise<void> {
  const connection = voiceConnection()
  if (!connection) throw new Error('Not connected to room')
  const isVoiceTaken = await audioDevice.setVoiceMuted(isMuted)
  // Music needs the track alive, but only where the voice can be taken out of it.
  const isLive = !isMuted || (isMusicActive && isVoiceTaken)
  const { microphone } = connection
  if (microphone) await (isLive ? microphone.unmute() : microphone.mute())
  else if (isLive) await inTurn(() => publish(connection))
}

async function settlesInTime(running: Promise<unknown>): Promise<boolean> {
  const settled = running.then(
    () => true,
    () => true,
  )
  return Promise.race([settled, new Promise<false>((resolve) => setTimeout(() => resolve(false), PATIENCE_MS))])
}

/** Keeps the microphone alive for the own music, also while we are muted. */
export async function setMusicActive(isActive: boolean): Promise<void> {
  isMusicActive = isActive
  if (isActive) {
    startRenderKeepAlive(voiceConnection()?.localSound()).catch((error) =>
      logger.error(error, { kind: 'renderKeepAlive', phase: 'start' }),
    )
  } else stopRenderKeepAlive()
  const { isMuted } = useRoom.getState().mic
  const isVoiceTaken = await audioDevice.setVoiceMuted(isMuted)
  const microphone = voiceConnection()?.microphone
  if (opening || isToggling || isHeldByCall || !microphone) return
  const isLive = !isMuted || (isActive && isVoiceTaken)
  if (isLive === microphone.isMuted) {
    await (isLive ? microphone.unmute() : microphone.mute()).catch((error) => logger.error(error))
  }
}

/** Whether the service lets the present connection speak, as soon as it says so. */
export const waitForPublishPermission = async (ms = RIGHT_MS): Promise<boolean> =>
  (await voiceConnection()?.waitForRight(Math.max(ms, audioDevice.rightsTakeMs))) ?? false

/** Somebody's phone call takes the microphone. Afterwards it is open again if it was, and still should be. */
audioDevice.onCall((isActive) => {
  if (isActive === isHeldByCall) return
  isHeldByCall = isActive
  const microphone = voiceConnection()?.microphone
  if (isActive) {
    wasOpenBeforeCall = microphone?.isMuted === false
    if (wasOpenBeforeCall) inTurn(async () => microphone?.mute()).catch((error) => logger.error(error))
    return
  }
  audioDevice.ensureSpeaker()
  const isWanted = wasOpenBeforeCall && (!useRoom.getState().mic.isMuted || isMusicActive)
  wasOpenBeforeCall = false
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
