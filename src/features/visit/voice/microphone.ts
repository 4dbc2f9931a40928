import { viewerRole } from '@protocol/rules/roomRoles'
import { logger } from '@/core/faults/logger'
import { audioDevice } from '@/platform/voice/audioDevice'
import { startRenderKeepAlive, stopRenderKeepAlive } from '@/platform/voice/renderKeepAlive'
import { type VoiceConnection, VoiceError } from '@/platform/voice/voiceEngine.types'
import { type RoomState, useRoom } from '../useRoom'
import { createAudioQueue } from './audioQueue'
import type { Mic } from './micFacts'
import { tellMic } from './ownMute'
import { tellMicrophoneFailure } from './tellMicrophoneFailure'
import { captureSettings, voiceConfig, voiceConnection, voiceEvents } from './voiceLink'
import { isHeldShut, isOpen } from './voiceState'

const inTurn = createAudioQueue()

const MUSIC_BITRATES = [64, 96, 128]

/** Brings the track to where it should be. One at a time, and again when something has changed meanwhile. */
let following: Promise<boolean> | null = null
let isStale = false
/** A new one is built, even where there is one. */
let isAnew = false
/** The own music goes into the room. */
let isMusicActive = false

export const hasMusic = (): boolean => isMusicActive

/** What the room should hear of us. `song`: with the voice taken out of it. */
function wishOf(room: RoomState): 'nothing' | 'muted' | 'song' | 'voice' {
  if (room.mySeat === null) return 'nothing'
  // Whoever speaks to somebody else isn't heard in the room.
  if (audioDevice.isTaken()) return 'muted'
  if (isOpen(room)) return 'voice'
  return isMusicActive && !isHeldShut(room) ? 'song' : 'muted'
}
const wish = () => wishOf(useRoom.getState())

/** False: it couldn't be had, which has been said. */
function follow(): Promise<boolean> {
  if (['nothing', 'muted'].includes(wish())) voiceConnection()?.silence()
  isStale = true
  following ??= bringAll()
  return following
}

async function bringAll(): Promise<boolean> {
  let isDone = true
  while (isStale) {
    isStale = false
    await bring().catch((error) => {
      isDone = false
      fail(error)
    })
  }
  following = null
  return isDone
}

async function bring(): Promise<void> {
  // Also the moment in which `following` gets its value.
  const isApart = await audioDevice.setVoiceMuted(wish() !== 'voice')
  const connection = voiceConnection()
  if (!connection) return
  const isLive = () => wish() === 'voice' || (wish() === 'song' && isApart)
  const { microphone } = connection
  if (wish() === 'nothing') {
    // The next seat would wait for the pause that follows.
    if (microphone) await inTurn(() => connection.withdrawMicrophone())
    audioDevice.setSpeaking(false)
  } else if (!isLive()) await microphone?.mute()
  // While a connection is rebuilt, it brings the old track back: a new one would be heard beside it. And if the old one
  // wakes just then, the service misses it, and the others go on hearing nothing. Once connected, this runs again.
  else if (connection.state === 'connected') {
    // A lost one can't be woken.
    if (microphone && !isAnew && useRoom.getState().mic.track !== 'lost') await microphone.unmute()
    else if (connection.mayPublish) {
      isAnew = false
      await inTurn(() => publish(connection, isLive))
    }
  }
  if (voiceConnection() !== connection) return
  // A phone call leaves the button as it is.
  if (!audioDevice.isTaken()) showTrack(connection.microphone)
  if (!isStale) audioDevice.ensureSpeaker()
}

function showTrack(microphone: VoiceConnection['microphone']): void {
  const isLive = microphone?.isMuted === false
  useRoom.setState(({ mic, mySeat }) => {
    const track: Mic['track'] = isLive ? 'live' : mic.track === 'lost' && mySeat !== null ? 'lost' : 'off'
    return track === mic.track ? {} : { mic: { ...mic, track } }
  })
}

function fail(error: unknown): void {
  const missed = wish()
  audioDevice.setSpeaking(false)
  if (missed === 'voice') voiceEvents.emit('microphoneLost')
  if (missed === 'voice' || missed === 'song') tellMicrophoneFailure(error)
  else logger.error(error, { step: 'close microphone' })
}

async function publish(connection: VoiceConnection, isWanted: () => boolean): Promise<void> {
  const { musicBitrate, musicRed } = voiceConfig() ?? {}
  const { room, me } = useRoom.getState()
  const isMusician = viewerRole(room, me.id) !== 'user'
  const bitrate = MUSIC_BITRATES.find((kbps) => kbps === musicBitrate)
  const music = isMusician ? { bitrate: bitrate && bitrate * 1000, isRedundant: musicRed !== false } : null
  if (!(await audioDevice.requestMicrophone())) throw new VoiceError('refused')
  // Or the phone would stay in a call after the room.
  if (!isWanted()) return
  await audioDevice.setSpeaking(true)
  await connection.publishMicrophone(await captureSettings(), { music, isWanted })
}

useRoom.subscribe((room, before) => {
  // Each own tap: the service may have taken the track, and left them the right to speak.
  const isAsked = room.mic.told === 'asked' && before.mic.told !== 'asked'
  if (isAsked || wishOf(room) !== wishOf(before) || room.voice.mayPublish !== before.voice.mayPublish) follow()
})
voiceEvents.on('connected', follow)
// Also after a break, with the track of before: they may have been muted meanwhile.
voiceEvents.on('published', follow)
audioDevice.onTaken(follow)

voiceEvents.on('microphoneLost', () => {
  useRoom.setState(({ mic }) => ({ mic: { ...mic, track: 'lost' } }))
  tellMic('mute')
})

/** For what only a new one follows. A muted one is built anew when it opens. */
export function renewMicrophone(): void {
  isAnew = true
  if (wish() === 'voice') follow()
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
  if (connection?.state !== 'connected' || audioDevice.isTaken()) return true
  try {
    if (isActive) await inTurn(() => connection.mixSongs())
  } catch (error) {
    tellMicrophoneFailure(error)
    return false
  }
  return (await follow()) || !isActive
}

audioDevice.onRecovery(async (isForced) => {
  const connection = voiceConnection()
  if (connection?.state !== 'connected') return
  if (!isForced && (await audioDevice.isEngineRunning())) return
  await audioDevice.restartEngine()
  const { microphone } = connection
  if (!microphone || wish() !== 'voice' || voiceConnection() !== connection) return
  // Starts the capture anew, unless they mute themselves meanwhile.
  await microphone.mute().catch((error) => logger.error(error))
  await follow()
})
