import type { DisconnectReason } from '@livekit/protocol'
import { type Message, newSid, type Participant, SILENCE } from './participant'

/** What somebody does in a voice room. Whoever is "ready" may speak and has no microphone there yet. */
type VoicePart = 'listens' | 'ready' | 'muted' | 'open' | 'speaks'

/** Quieter than this is no speech. */
const SPEAKING = 45

export class VoiceRoom {
  readonly sid = newSid('RM')
  readonly participants = new Map<string, Participant>()

  constructor(readonly name: string) {}

  /** Whether anybody is there who could hear. */
  get hasListeners(): boolean {
    return [...this.participants.values()].some(({ isSimulated }) => !isSimulated)
  }

  broadcast(message: Message) {
    for (const participant of this.participants.values()) participant.send(message)
  }

  add(participant: Participant) {
    this.participants.set(participant.identity, participant)
    // Only changes are told: a newcomer has to hear who speaks now.
    for (const other of this.participants.values()) other.loudness = SILENCE
    this.announce(participant)
  }

  /** Tells everybody a participant's new state, and lets them take up or drop its tracks. */
  announce(participant: Participant) {
    participant.info.version++
    this.broadcast({ case: 'update', value: { participants: [participant.info] } })
    for (const other of this.participants.values()) if (other !== participant) other.refresh()
  }

  remove(participant: Participant, reason: DisconnectReason) {
    if (!participant.isInRoom) return
    // Clients keep a speaker who left in their list unless they hear of the silence first.
    this.broadcast({ case: 'speakersChanged', value: { speakers: [{ sid: participant.info.sid }] } })
    this.participants.delete(participant.identity)
    participant.close(reason)
    this.announce(participant)
  }

  tellSpeakers() {
    const speakers = []
    for (const participant of this.participants.values()) {
      const { loudness: before } = participant
      const now = participant.takeLoudness()
      participant.loudness = now
      const active = now < SPEAKING
      if (active !== before < SPEAKING || (active && Math.abs(now - before) > 3)) {
        speakers.push({ sid: participant.info.sid, active, level: active ? 10 ** (-now / 20) : 0 })
      }
    }
    if (speakers.length > 0) this.broadcast({ case: 'speakersChanged', value: { speakers } })
  }

  /** What everybody does here, by their ids. */
  get parts(): [identity: string, part: VoicePart][] {
    return [...this.participants.values()].map((participant) => [participant.identity, partOf(participant)])
  }
}

function partOf({ canPublish, loudness, tracks }: Participant): VoicePart {
  if (!canPublish) return 'listens'
  if (tracks.size === 0) return 'ready'
  if (loudness < SPEAKING) return 'speaks'
  return [...tracks.values()].every(({ info }) => info.muted) ? 'muted' : 'open'
}
