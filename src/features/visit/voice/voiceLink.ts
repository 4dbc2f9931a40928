import type { VoiceConfig } from '@protocol/room'
import { socketLifecycleEvents } from '@/core/buses'
import { createBus } from '@/core/createBus'
import { logger } from '@/core/faults/logger'
import { audioDevice } from '@/platform/voice/audioDevice'
import type { CaptureSettings, VoiceConnection, VoiceListener } from '@/platform/voice/voiceEngine.types'
import { VoiceError } from '@/platform/voice/voiceEngine.types'
import { playbackGain } from '@/platform/voice/voiceTuning'
import { roomSettings } from '../roomSettings'
import { addRoomState, isInside, useRoom } from '../useRoom'
import { visit } from '../visit'
import { clearSpeakingIds, setSpeakingIds } from './speaking'
import { awaitVoice, endVoiceTrouble, tellVoiceFailure } from './voiceNotice'
import { noVoice, type VoiceStatus } from './voiceState'

addRoomState({ voice: noVoice })

export const setVoice = (change: Partial<VoiceStatus>) =>
  useRoom.setState(({ voice }) => ({ voice: { ...voice, ...change } }))

/**
 * `lost`: nobody here has ended it. `replaced`: the same person listens from another page or device now.
 * `wanted`: somebody asks for it after it was given up. `microphoneLost`: unplugged, or it couldn't be had.
 * `published`: the room hears the own microphone, perhaps once more.
 */
export const voiceEvents =
  createBus<Record<'connected' | 'lost' | 'replaced' | 'wanted' | 'microphoneLost' | 'published', undefined>>('voice')
voiceEvents.on('wanted', awaitVoice)

type VoiceLink = { config: VoiceConfig; connection: VoiceConnection | null }

/** The one voice connection, or the wish for it while it is made. What comes late asks whether it is still the same. */
let link: VoiceLink | null = null
/** Settles once all earlier ones have let go. */
let closing: Promise<void> = Promise.resolve()
/** Since voice was last well, or ended on purpose. */
let attempts = 0
/** Of the room. Nobody is heard behind whatever takes its place. */
let isPageThere = true

const MOST_ATTEMPTS = 3
const BITRATES = [24, 48, 64, 96]

export const voiceConnection = (): VoiceConnection | null => link?.connection ?? null
export const voiceConfig = (): VoiceConfig | null => link?.config ?? null

const loadEngine = () => import('@/platform/voice/voiceEngine')
/** While the room is entered: the engine is large. */
export const preloadVoice = () => loadEngine().catch(() => {})

/** Connects to the voices of a room, and leaves any other first. Never fails: it says what went wrong. */
export async function connectVoice(config: VoiceConfig): Promise<void> {
  if (!isPageThere) return
  const { serverUrl, token, roomName } = config
  if (attempts >= MOST_ATTEMPTS) return tellVoiceFailure('givenUp')
  if (!serverUrl || !token || !roomName) return tellVoiceFailure('noCredentials')
  if (link?.config.roomName === roomName) return
  if (link) await disconnectVoice()

  const mine: VoiceLink = { config, connection: null }
  link = mine
  setVoice({ state: 'connecting' })
  // What has ended by now must not end what begins.
  await closing
  if (link !== mine) return
  attempts += 1
  await open(mine)
}

async function open(mine: VoiceLink): Promise<void> {
  const { serverUrl, token, audioBitrate } = mine.config
  try {
    await audioDevice.prepare()
    const capture = await captureSettings()
    const { createVoiceConnection } = await loadEngine()
    if (link !== mine) return
    const kbps = BITRATES.find((bitrate) => bitrate === audioBitrate) ?? 48
    const connection = createVoiceConnection({ serverUrl, token, audioBitrate: kbps * 1000 }, capture, listenerOf(mine))
    mine.connection = connection
    await audioDevice.enterRoom()
    if (link === mine) await connection.open()
  } catch (error) {
    if (link !== mine) return
    const failure = error instanceof VoiceError ? error.failure : 'other'
    tellVoiceFailure(failure)
    lose(failure === 'elsewhere')
  }
}

/** The service's own musicians. */
const isPerson = (id: string) => !id.startsWith('music-bot-')

function listenerOf(mine: VoiceLink): VoiceListener {
  const ifPresent =
    <Values extends unknown[]>(run: (...values: Values) => void) =>
    (...values: Values) => {
      if (link === mine) run(...values)
    }
  return {
    onState: ifPresent((state) => {
      // Whoever was sent out meanwhile is about to be disconnected: nothing begins for them any more.
      if (state === 'connected' && !visit.signal.aborted) settle(mine)
      if (state === 'reconnecting') {
        // Their last words would light the seats until it is back.
        clearSpeakingIds()
        setVoice({ state })
      }
    }),
    onEnd: ifPresent((isElsewhere) => {
      // A first attempt that fails ends in `open`.
      if (useRoom.getState().voice.state !== 'connecting') lose(isElsewhere)
    }),
    onSpeakers: ifPresent((ids) => setSpeakingIds(new Set(ids.filter(isPerson)))),
    onQuality: ifPresent((quality) => setVoice({ quality })),
    onPlaybackChanged: ifPresent(audioDevice.ensureSpeaker),
    onMicrophoneLost: ifPresent(() => voiceEvents.emit('microphoneLost')),
    onRight: ifPresent((mayPublish) => setVoice({ mayPublish })),
    // Neither lost nor muted by anybody: it opens again with a seat that comes back.
    onMicrophoneEnded: ifPresent(() => useRoom.setState(({ mic }) => ({ mic: { ...mic, track: 'off' } }))),
    onPublished: ifPresent(() => {
      voiceEvents.emit('published')
      socketLifecycleEvents.emit('LINE_PROVED')
    }),
  }
}

/** Voice is there, for the first time or after a break. */
function settle({ connection }: VoiceLink): void {
  const isFirst = useRoom.getState().voice.state === 'connecting'
  attempts = 0
  endVoiceTrouble()
  setVoice({ state: 'connected', mayPublish: connection?.mayPublish === true, outage: null })
  audioDevice.ensureSpeaker()
  if (isFirst) {
    audioDevice.setNoiseLevel(asNoiseLevel(roomSettings.noiseLevel.now()))
    applySound()
  }
  // The room's news may otherwise come much later, a moderator's mute among them.
  socketLifecycleEvents.emit('LINE_PROVED')
  voiceEvents.emit('connected')
  // Until they leave: also while voice is fetched back, the phone must let the app go on.
  audioDevice.keepPlaying(true)
  visit.signal.addEventListener('abort', stopPlaying)
}

const asNoiseLevel = (level: number) => (level >= 2 ? 2 : level >= 1 ? 1 : 0)

const stopPlaying = () => audioDevice.keepPlaying(false)

/** It has ended by itself. */
function lose(isElsewhere: boolean): void {
  end(false)
  voiceEvents.emit(isElsewhere ? 'replaced' : 'lost')
}

/** Ends sound and microphone at once. Never fails. */
export function disconnectVoice(): Promise<void> {
  attempts = 0
  end(true)
  return closing
}

/** `isFinal`: on purpose. */
function end(isFinal: boolean): void {
  const connection = voiceConnection()
  if (link) {
    link = null
    clearSpeakingIds()
    setVoice({ state: 'off', quality: 'unknown', mayPublish: false })
  }
  if (connection) {
    const closed = connection.close().catch((error) => logger.error(error))
    closing = Promise.all([closing, closed]).then(() => {})
  }
  // Also without a connection: the last one may have been lost, and the phone is still in the mode chosen for it.
  audioDevice.release(isFinal)
}

/** Of the room's page. As it comes back, so does voice. */
export function joinPage(): () => void {
  isPageThere = true
  const room = useRoom.getState()
  if (isInside(room) && room.voice.state === 'off') voiceEvents.emit('wanted')
  return () => {
    isPageThere = false
    disconnectVoice()
  }
}

/** Loudness of the others, and whether they are heard at all. */
export async function applySound(): Promise<void> {
  if (!link) return
  const isSoundOff = audioDevice.isTaken() || useRoom.getState().voice.isSoundOff
  audioDevice.tune(link.config)
  // Where a module does it, it does it for everybody at once.
  const isDone = audioDevice.setsLoudness && (await audioDevice.setSpeakerMuted(isSoundOff))
  link?.connection?.setVolume(isSoundOff && !isDone ? 0 : audioDevice.setsLoudness ? 1 : playbackGain(link.config))
}

export async function captureSettings(): Promise<CaptureSettings> {
  const noiseLevel = await roomSettings.noiseLevel.get()
  return {
    echoCancellation: !(await audioDevice.wantsBareMicrophone()),
    autoGainControl: link?.config.autoGainControl === true,
    noiseSuppression: audioDevice.cleansByItself && noiseLevel > 0,
  }
}

audioDevice.onTaken(applySound)
audioDevice.onRenewal(async () => link?.connection?.renewVoices())
audioDevice.onHandover(() => {
  if (link?.connection?.state === 'connected') link.connection.renewSignal()
})
