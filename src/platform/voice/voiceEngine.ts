import {
  ConnectionState,
  DisconnectReason,
  type ReconnectPolicy,
  RemoteAudioTrack,
  type RemoteTrackPublication,
  Room,
  RoomEvent,
} from 'livekit-client'
import { OwnMicrophone, toCapture } from './ownMicrophone'
import {
  type CaptureSettings,
  type MicrophoneTrack,
  type PublishSettings,
  type VoiceAddress,
  type VoiceConnection,
  VoiceError,
  type VoiceListener,
  type VoiceState,
} from './voiceEngine.types'
import { failureOf } from './voiceFailures'
import { voiceSound } from './voiceSound'

const LONGEST_MS = 30_000
/** Until the service has ended all voices. They go on meanwhile, so it may take as long as a slow line needs. */
const RENEWAL_MS = 15_000
const GIVEN_UP_AFTER_MS = 60_000
const voiceEvents = [RoomEvent.TrackPublished, RoomEvent.TrackSubscribed, RoomEvent.TrackUnsubscribed] as const

/** About once a second for a minute. A whole room loses its voices together, and shouldn't come back in one moment. */
const reconnectPolicy: ReconnectPolicy = {
  nextRetryDelayInMs: ({ retryCount, elapsedMs }) =>
    elapsedMs > GIVEN_UP_AFTER_MS ? null : (retryCount > 0 ? 500 : 0) + Math.random() * 500,
}

let isPrepared = false

/** Prepares a connection; `open` makes it. */
export function createVoiceConnection(
  address: VoiceAddress,
  capture: CaptureSettings,
  listener: VoiceListener,
): VoiceConnection {
  if (!isPrepared) voiceSound.prepare()
  isPrepared = true
  return new LiveConnection(address, capture, listener)
}

class LiveConnection implements VoiceConnection {
  private readonly room: Room
  private readonly own: OwnMicrophone
  private volume = 1
  private isClosed = false
  private isElsewhere = false

  constructor(
    private readonly address: VoiceAddress,
    capture: CaptureSettings,
    private readonly listener: VoiceListener,
  ) {
    this.room = new Room({
      adaptiveStream: true,
      dynacast: true,
      reconnectPolicy,
      audioCaptureDefaults: toCapture(capture),
      publishDefaults: { audioPreset: { maxBitrate: address.audioBitrate } },
    })
    this.own = new OwnMicrophone(this.room, listener)
    this.listen()
  }

  get state(): VoiceState {
    return states[this.room.state]
  }

  get mayPublish(): boolean {
    return this.room.localParticipant.permissions?.canPublish ?? false
  }

  get microphone(): MicrophoneTrack | null {
    return this.own.published
  }

  async open() {
    const { serverUrl, token } = this.address
    let timer: ReturnType<typeof setTimeout> | undefined
    const tooLong = new Promise<never>((_resolve, reject) => {
      timer = setTimeout(() => reject(new VoiceError('timeout')), LONGEST_MS)
    })
    try {
      await Promise.race([this.room.connect(serverUrl, token), tooLong])
    } catch (error) {
      const failure = this.isClosed ? 'cancelled' : this.isElsewhere ? 'elsewhere' : failureOf(error)
      // It may connect later all the same.
      await this.close()
      throw new VoiceError(failure)
    } finally {
      clearTimeout(timer)
    }
  }

  private listen() {
    const { room, listener } = this
    room
      .on(RoomEvent.ConnectionStateChanged, () => {
        if (this.state !== 'disconnected') listener.onState(this.state)
      })
      .on(RoomEvent.Reconnecting, () => {
        // The end of our own last words may never be told.
        room.activeSpeakers = []
      })
      .on(RoomEvent.Disconnected, (reason) => {
        this.isElsewhere = reason === DisconnectReason.DUPLICATE_IDENTITY
        listener.onEnd(this.isElsewhere)
      })
      .on(RoomEvent.ActiveSpeakersChanged, (speakers) => listener.onSpeakers(speakers.map(({ identity }) => identity)))
      .on(RoomEvent.ConnectionQualityChanged, (quality, { sid }) => {
        if (sid === room.localParticipant.sid) listener.onQuality(quality)
      })
      .on(RoomEvent.ParticipantPermissionsChanged, (_before, { sid }) => {
        if (sid === room.localParticipant.sid) listener.onRight(this.mayPublish)
      })
      .on(RoomEvent.AudioPlaybackStatusChanged, () => {
        voiceSound.unlock(room)
        listener.onPlaybackChanged()
      })
      .on(RoomEvent.TrackSubscribed, (track) => {
        if (!(track instanceof RemoteAudioTrack)) return
        voiceSound.play(track)
        voiceSound.setVolume(track, this.volume)
      })
      .on(RoomEvent.TrackUnsubscribed, (track) => voiceSound.stop(track))
  }

  waitForRight(ms: number): Promise<boolean> {
    return this.waitFor([RoomEvent.ParticipantPermissionsChanged], () => this.mayPublish, ms)
  }

  /** Looks now and after each such event: as it is told, a voice that goes is still there. False: the time is over. */
  private waitFor(
    events: readonly (RoomEvent.ParticipantPermissionsChanged | (typeof voiceEvents)[number])[],
    holds: () => boolean,
    ms: number,
  ): Promise<boolean> {
    return new Promise((resolve) => {
      let isOver = false
      const settle = (isTrue: boolean) => {
        isOver = true
        clearTimeout(timer)
        for (const event of events) this.room.off(event, lookNext)
        resolve(isTrue)
      }
      // `holds` may end voices, which nobody would begin anew once this is over.
      const look = () => {
        if (!isOver && holds()) settle(true)
      }
      // Unlike timers, this also runs while the app is in the background.
      const lookNext = () => queueMicrotask(look)
      const timer = setTimeout(() => settle(false), ms)
      for (const event of events) this.room.on(event, lookNext)
      look()
    })
  }

  publishMicrophone(capture: CaptureSettings, { isWanted, ...settings }: PublishSettings) {
    return this.own.publish(capture, { ...settings, isWanted: () => !this.isClosed && isWanted() })
  }

  withdrawMicrophone() {
    return this.own.withdraw()
  }

  mixSongs() {
    return this.own.mixSongs()
  }

  silence() {
    this.own.silence()
  }

  private voices() {
    const people = [...this.room.remoteParticipants.values()]
    return people.flatMap(
      ({ audioTrackPublications }) => [...audioTrackPublications.values()] as RemoteTrackPublication[],
    )
  }

  setVolume(volume: number) {
    this.volume = volume
    for (const { track } of this.voices()) if (track instanceof RemoteAudioTrack) voiceSound.setVolume(track, volume)
  }

  async renewVoices() {
    const resting = new Set<RemoteTrackPublication>()
    /** A single voice would keep the sound as it is, also that of somebody who has only just come. */
    const areAllSilent = () => {
      for (const voice of this.voices()) {
        if (!voice.isDesired) continue
        resting.add(voice)
        voice.setSubscribed(false)
      }
      return this.voices().every(({ track }) => !track)
    }
    await this.waitFor(voiceEvents, areAllSilent, RENEWAL_MS)
    if (!this.isClosed) for (const voice of resting) voice.setSubscribed(true)
  }

  renewSignal() {
    this.room.simulateScenario('signal-reconnect').catch(() => {})
  }

  localSound() {
    return [...this.room.localParticipant.audioTrackPublications.values()].find(({ track }) => track)?.track
      ?.mediaStreamTrack
  }

  async close() {
    if (this.isClosed) return
    this.isClosed = true
    const { room } = this
    const voices = this.voices()
    room.removeAllListeners()
    for (const { track } of voices) if (track instanceof RemoteAudioTrack) voiceSound.stop(track)
    this.own.stop()
    await room.disconnect(true).catch(() => {})
  }
}

const states: Record<ConnectionState, VoiceState> = {
  [ConnectionState.Connecting]: 'connecting',
  [ConnectionState.Connected]: 'connected',
  [ConnectionState.Reconnecting]: 'reconnecting',
  [ConnectionState.SignalReconnecting]: 'reconnecting',
  [ConnectionState.Disconnected]: 'disconnected',
}
