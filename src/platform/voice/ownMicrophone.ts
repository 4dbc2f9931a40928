import {
  ConnectionState,
  createLocalAudioTrack,
  LocalAudioTrack,
  type LocalTrackPublication,
  type Room,
  RoomEvent,
  Track,
} from 'livekit-client'
import type { CaptureSettings, MicrophoneTrack, PublishSettings, VoiceListener } from './voiceEngine.types'
import { explain } from './voiceFailures'
import { voiceSound } from './voiceSound'

type Published = LocalTrackPublication & { track: LocalAudioTrack }

/** What one connection sends of its own. */
export class OwnMicrophone {
  private track: LocalAudioTrack | null = null
  /** Set while we mute it: whatever else does has lost the microphone. */
  private isMuting = false

  constructor(
    private readonly room: Room,
    listener: Pick<VoiceListener, 'onPublished' | 'onMicrophoneEnded' | 'onMicrophoneLost'>,
  ) {
    room
      .on(RoomEvent.LocalTrackPublished, (publication) => {
        if (!isMicrophone(publication)) return
        this.track = publication.track
        listener.onPublished()
      })
      .on(RoomEvent.LocalTrackUnpublished, ({ track }) => {
        // While a broken connection is rebuilt, the same track goes and comes back.
        if (track !== this.track || !this.isConnected) return
        this.track?.stop()
        this.track = null
        // A connection that ends takes it away first, and has its own story.
        setTimeout(() => {
          if (this.isConnected && !this.track) listener.onMicrophoneEnded()
        })
      })
      .on(RoomEvent.TrackMuted, ({ track }) => {
        // It was unplugged, and there is no other one.
        if (track && track === this.track && !this.isMuting) listener.onMicrophoneLost()
      })
  }

  private get isConnected(): boolean {
    return this.room.state === ConnectionState.Connected
  }

  private tracks(): LocalAudioTrack[] {
    const publications = [...this.room.localParticipant.audioTrackPublications.values()]
    return publications.filter(isMicrophone).map(({ track }) => track)
  }

  get published(): MicrophoneTrack | null {
    const { track } = this
    // A track that nothing carries any more would be muted in vain.
    if (!track || !this.tracks().includes(track)) return null
    return {
      isMuted: track.isMuted,
      mute: async () => {
        this.isMuting = true
        try {
          await Promise.all(this.tracks().map((track) => track.mute()))
        } finally {
          this.isMuting = false
        }
      },
      unmute: async () => {
        await track.unmute().catch(explain)
        track.mediaStreamTrack.enabled = true
      },
    }
  }

  async publish(capture: CaptureSettings, { music, isWanted }: PublishSettings): Promise<void> {
    await this.withdraw()
    const track = await createLocalAudioTrack(toCapture(capture)).catch(explain)
    if (!isWanted()) return track.stop()
    this.track = track
    try {
      // First, or somebody who is muted and plays a song would be heard for a moment.
      await voiceSound.mixSongs(track)
      await this.room.localParticipant.publishTrack(track, {
        name: 'microphone',
        source: Track.Source.Microphone,
        stopMicTrackOnMute: true,
        ...(music && { dtx: false }),
        ...(music?.bitrate && {
          forceStereo: true,
          red: music.isRedundant,
          audioPreset: { maxBitrate: music.bitrate },
        }),
      })
    } catch (error) {
      track.stop()
      this.track = null
      throw error
    }
  }

  async withdraw(): Promise<void> {
    // Whatever goes now goes by our own will.
    this.track = null
    for (const track of this.tracks()) {
      await this.room.localParticipant.unpublishTrack(track, true).catch(() => {})
      track.stop()
    }
  }

  async mixSongs(): Promise<void> {
    if (this.track) await voiceSound.mixSongs(this.track)
  }

  silence(): void {
    if (this.track) this.track.mediaStreamTrack.enabled = false
  }

  stop(): void {
    this.track?.stop()
    this.track = null
  }
}

export const toCapture = (capture: CaptureSettings) => ({ ...capture, channelCount: 1 })

const isMicrophone = (publication: LocalTrackPublication): publication is Published =>
  publication.source === Track.Source.Microphone && publication.track instanceof LocalAudioTrack
