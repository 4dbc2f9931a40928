import type { VoiceConfig } from '@protocol/room'
import { socketLifecycleEvents } from '@/core/buses'
import { createBus } from '@/core/createBus'
import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import { audioDevice } from '@/platform/voice/audioDevice'
import type { CaptureSettings, VoiceConnection, VoiceFailure, VoiceListener } from '@/platform/voice/voiceEngine.types'
import { VoiceError } from '@/platform/voice/voiceEngine.types'
import { playbackGain } from '@/platform/voice/voiceTuning'
import { dialog } from '@/ui/sheets/dialog'
import { roomSettings } from '../roomSettings'
import { addRoomState, isInside, useRoom } from '../useRoom'
import { visit } from '../visit'
import { clearSpeakingIds, setSpeakingIds } from './speaking'
import { noVoice, type VoiceStatus } from './voiceState'

addRoomState({ voice: noVoice })

type VoiceLink = { config: VoiceConfig; connection: VoiceConnection | null }

/**
 * `lost`: nobody here has ended it. `replaced`: the same person listens from another page or device now.
 * `wanted`: somebody asks for it after it was given up. `microphoneLost`: unplugged, or it couldn't be had.
 * `published`: the room hears the own microphone, perhaps once more.
 */
export const voiceEvents =
  createBus<Record<'connected' | 'lost' | 'replaced' | 'wanted' | 'microphoneLost' | 'published', undefined>>('voice')

/** The one voice connection, or the wish for it while it is made. */
let link: VoiceLink | null = null
let closing: Promise<void> = Promise.resolve()
let attempts = 0
/** They are in a phone call, or record something: the room is silent meanwhile. */
let isTaken = false
export const isVoiceTaken = (): boolean => isTaken
/** A notice comes once to whoever waits for voice. What breaks later shows on the page, and disturbs nobody. */
let isAwaited = false
const awaitVoice = () => {
  isAwaited = true
}
visit.onStart(awaitVoice)
voiceEvents.on('wanted', awaitVoice)
/** Ends when voice is there: a notice that it has failed would no longer be true. */
let trouble = new AbortController()

const MOST_ATTEMPTS = 3
const BITRATES = [24, 48, 64, 96]

/** The service's own musicians. */
const isPerson = (id: string) => !id.startsWith('music-bot-')

const loadEngine = () => import('@/platform/voice/voiceEngine')
/** While the room is entered: the engine is large. */
export const preloadVoice = () => loadEngine().catch(() => {})

export const voiceConnection = (): VoiceConnection | null => link?.connection ?? null
export const voiceConfig = (): VoiceConfig | null => link?.config ?? null

export const setVoice = (change: Partial<VoiceStatus>) =>
  useRoom.setState(({ voice }) => ({ voice: { ...voice, ...change } }))

export async function captureSettings(): Promise<CaptureSettings> {
  const noiseLevel = await roomSettings.noiseLevel.get()
  return {
    echoCancellation: !(await audioDevice.wantsBareMicrophone()),
    autoGainControl: link?.config.autoGainControl === true,
    noiseSuppression: audioDevice.cleansByItself && noiseLevel > 0,
  }
}

function tellFailure(title: TextKey<'liveRoom'>, message: TextKey<'liveRoom'>): void {
  const t = i18n.bind('liveRoom')
  const look = { tone: 'error', icon: 'wifi-outline' } as const
  if (isAwaited) dialog.tell({ title: t(title), message: t(message), ...look, until: trouble.signal })
  isAwaited = false
}

const failures: Record<VoiceFailure, TextKey<'liveRoom'> | null> = {
  timeout: 'voice.timedOut',
  unreachable: 'voice.unreachable',
  cancelled: null,
  elsewhere: null,
  refused: null,
  missing: null,
  insecure: null,
  other: 'voice.notConnected',
}

let isPageThere = true

/** Of the room's page. Nobody is heard behind whatever takes its place; as it comes back, so does voice. */
export function joinPage(): () => void {
  isPageThere = true
  const room = useRoom.getState()
  if (isInside(room) && room.voice.state === 'off') voiceEvents.emit('wanted')
  return () => {
    isPageThere = false
    disconnectVoice()
  }
}

/** Connects to the voices of a room, and leaves any other first. Never fails: it says what went wrong. */
export async function connectVoice(config: VoiceConfig): Promise<void> {
  if (!isPageThere) return
  const { serverUrl, token, roomName } = config
  if (attempts >= MOST_ATTEMPTS) return tellFailure('voice.failedTitle', 'voice.givenUp')
  if (!serverUrl || !token || !roomName) return tellFailure('room.connectionError', 'voice.noCredentials')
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
    const message = failures[failure]
    if (message) tellFailure('voice.connectionFailed', message)
    lose(mine, failure === 'elsewhere')
  }
}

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
      if (useRoom.getState().voice.state !== 'connecting') lose(mine, isElsewhere)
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

function settle({ connection }: VoiceLink) {
  const isFirst = useRoom.getState().voice.state === 'connecting'
  attempts = 0
  isAwaited = false
  trouble.abort()
  trouble = new AbortController()
  setVoice({ state: 'connected', mayPublish: connection?.mayPublish === true, outage: null })
  audioDevice.ensureSpeaker()
  if (isFirst) {
    audioDevice.setNoiseLevel(asNoiseLevel(roomSettings.noiseLevel.now()))
    applySound()
  }
  // The room's news may otherwise come much later, a moderator's mute among them.
  socketLifecycleEvents.emit('LINE_PROVED')
  if (connection) voiceEvents.emit('connected')
  audioDevice.keepPlaying(true)
  visit.signal.addEventListener('abort', stopPlaying)
}

const stopPlaying = () => audioDevice.keepPlaying(false)

const asNoiseLevel = (level: number) => (level >= 2 ? 2 : level >= 1 ? 1 : 0)

/** Loudness of the others, and whether they are heard at all. */
export async function applySound(): Promise<void> {
  if (!link) return
  const isSoundOff = isTaken || useRoom.getState().voice.isSoundOff
  audioDevice.tune(link.config)
  // Where a module does it, it does it for everybody at once.
  const isDone = audioDevice.setsLoudness && (await audioDevice.setSpeakerMuted(isSoundOff))
  link?.connection?.setVolume(isDone ? 1 : isSoundOff ? 0 : audioDevice.setsLoudness ? 1 : playbackGain(link.config))
}

function lose(mine: VoiceLink, isElsewhere: boolean) {
  drop(mine)
  voiceEvents.emit(isElsewhere ? 'replaced' : 'lost')
}

function drop({ connection }: VoiceLink) {
  link = null
  connection?.close()
  audioDevice.release(false)
  clearSpeakingIds()
  setVoice({ state: 'off', quality: 'unknown', mayPublish: false })
}

/** Ends sound and microphone at once. Never fails. */
export function disconnectVoice(): Promise<void> {
  const connection = link?.connection
  attempts = 0
  if (link) {
    link = null
    clearSpeakingIds()
    setVoice({ state: 'off', quality: 'unknown', mayPublish: false })
  }
  if (connection) {
    const closed = connection.close().catch((error) => logger.error(error))
    closing = Promise.all([closing, closed]).then(() => {})
  }
  // Lets go of the microphone at once.
  audioDevice.release(true)
  return closing
}

audioDevice.explainQuestions((question) => {
  const t = i18n.bind('liveRoom')
  if (question === 'bluetooth') {
    return { title: 'Bluetooth', message: t('voice.bluetoothReason'), buttonPositive: t('common:buttons.ok') }
  }
  return {
    title: t('components:chatDetail.microphonePermission'),
    message: t('voice.microphoneReason'),
    buttonNeutral: t('screens:editProfile.askMeLater'),
    buttonNegative: t('common:buttons.cancel'),
    buttonPositive: t('common:buttons.ok'),
  }
})

audioDevice.onRenewal(async () => link?.connection?.renewVoices())

audioDevice.onTaken((isNow) => {
  isTaken = isNow
  return applySound()
})

audioDevice.onHandover(() => {
  if (link?.connection?.state === 'connected') link.connection.renewSignal()
})
