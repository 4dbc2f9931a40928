/*
 * Speaks LiveKit's signalling with one client and passes voice between the people of a room.
 * `handle` takes the client's messages; offers lead to `answer`, which settles which section of
 * the connection carries which track. Voice that arrives goes through `forward`, which notes how
 * loud it is, and `deliver`, which sends it to everybody whose `receiving` holds that track. Since
 * only the client can offer, a change in what it should hear makes `refresh` ask for a new offer.
 */
import { randomBytes } from 'node:crypto'
import {
  type AddTrackRequest,
  type ConnectionQuality,
  DisconnectReason,
  LeaveRequest_Action,
  ParticipantInfo,
  ParticipantInfo_State,
  type SessionDescription,
  type SignalRequest,
  SignalResponse,
  TrackInfo,
  TrackSource,
  TrackType,
} from '@livekit/protocol'
import { RtpHeader, type RtpPacket } from 'werift'
import type { WebSocket } from 'ws'
import type { MediaLink } from './mediaLink'
import type { MediaPort } from './mediaPort'
import { type Offer, readOffer, writeAnswer } from './sdp'
import type { VoiceRoom } from './voiceRoom'

export type Message = NonNullable<ConstructorParameters<typeof SignalResponse>[0]>['message']
type RtpTimes = Pick<RtpHeader, 'sequenceNumber' | 'timestamp' | 'marker'>

export type VoiceTrack = {
  owner: Participant
  info: TrackInfo
  /**
   * Chosen here, and what listeners see. The numbers the client sends with are the keys of
   * `sources`.
   */
  ssrc: number
  /** Of late: 0 is loud, 127 is silence. */
  loudest: number
}

export const SILENCE = 127
/** From one look to the next: nobody's seat should rest between two words. */
const FADES_BY = 15

/**
 * Six random bytes make twelve hex digits after the prefix.
 */
export const newSid = (prefix: string) => `${prefix}_${randomBytes(6).toString('hex')}`

/** Somebody in a voice room. Without a socket: a simulated person. */
export class Participant {
  readonly info: ParticipantInfo
  readonly tracks = new Map<string, VoiceTrack>()
  /** What the others were told last. */
  loudness = SILENCE

  /** Tracks this one doesn't want to hear. */
  private readonly declined = new Set<string>()
  /**
   * By the number the client puts on its packets. Built anew from each offer, together with the id
   * under which that section carries the loudness.
   */
  private readonly sources = new Map<number, { track: VoiceTrack; levelExtension?: number }>()
  /** The client's ways to receive, and the track that each carries now. */
  private readonly receiving = new Map<string, { payloadType: number; track?: VoiceTrack }>()
  private link?: MediaLink
  /**
   * Holds back further requests until the client's next offer arrives.
   */
  private isOfferAwaited = false

  constructor(
    readonly room: VoiceRoom,
    readonly identity: string,
    canPublish: boolean,
    private readonly media: MediaPort,
    private readonly socket?: WebSocket,
  ) {
    this.info = new ParticipantInfo({
      sid: newSid('PA'),
      identity,
      state: ParticipantInfo_State.ACTIVE,
      joinedAt: BigInt(Math.floor(Date.now() / 1000)),
      permission: { canPublish, canSubscribe: true },
    })
  }

  get isSimulated() {
    return this.socket === undefined
  }
  get isInRoom() {
    // Compares the object and not just the identity: somebody who came back under the same
    // identity is another participant.
    return this.room.participants.get(this.identity) === this
  }
  get canPublish() {
    return this.info.permission?.canPublish ?? false
  }

  send(message: Message) {
    // 1 is an open socket. In any other state, or for a simulated person, the message is dropped.
    if (this.socket?.readyState === 1) this.socket.send(new SignalResponse({ message }).toBinary())
  }

  handle({ message }: SignalRequest) {
    switch (message.case) {
      case 'offer':
        return this.answer(message.value)
      case 'addTrack':
        return this.addTrack(message.value)
      case 'mute': {
        const track = this.tracks.get(message.value.sid)
        if (!track) return
        track.info.muted = message.value.muted
        return this.tellTracks()
      }
      case 'subscription':
        for (const sid of message.value.trackSids) {
          if (message.value.subscribe) this.declined.delete(sid)
          else this.declined.add(sid)
        }
        return this.refresh()
      case 'pingReq': {
        const { timestamp } = message.value
        return this.send({
          case: 'pongResp',
          value: { lastPingTimestamp: timestamp, timestamp: BigInt(Date.now()) },
        })
      }
      case 'leave':
        return this.room.remove(this, DisconnectReason.CLIENT_INITIATED)
    }
  }

  private addTrack({ cid, name, type, source, muted, stream, disableDtx }: AddTrackRequest) {
    // Video, or a microphone without the right to speak, gets no answer at all.
    if (type !== TrackType.AUDIO || !this.canPublish) return
    const track = this.startTrack(new TrackInfo({ type, name, source, muted, stream, disableDtx }))
    // `cid` is the client's own name for the track, by which it learns the `sid` given here.
    this.send({ case: 'trackPublished', value: { cid, track: track.info } })
    this.tellTracks()
  }

  private startTrack(info: TrackInfo): VoiceTrack {
    info.sid = newSid('TR')
    info.mimeType = 'audio/opus'
    const track = { owner: this, info, ssrc: randomBytes(4).readUInt32BE(), loudest: SILENCE }
    this.tracks.set(info.sid, track)
    return track
  }

  /** The microphone of a simulated person. */
  openMicrophone(): VoiceTrack {
    const info = new TrackInfo({ type: TrackType.AUDIO, source: TrackSource.MICROPHONE, name: 'microphone' })
    const track = this.startTrack(info)
    this.tellTracks()
    return track
  }

  /** Only the client offers. Our answer says what it may send, and which tracks it gets. */
  answer({ sdp, id }: SessionDescription) {
    // Cleared first, or the `refresh` at the end could not ask again.
    this.isOfferAwaited = false
    const offer = readOffer(sdp)
    // Made once, with the first offer's fingerprint. Later offers keep the link and with it the
    // keys.
    if (!this.link) {
      this.link = this.media.link(offer.fingerprint)
      this.link.onRtp = (packet) => this.forward(packet)
    }
    // Both have to run before the answer is written: the first sets the `mid` that `isSteadyOn`
    // compares, the second fills `receiving`, which `sendingOn` reads.
    this.matchPublished(offer)
    this.assignReceiving(offer)

    const published = [...this.tracks.values()]
    const answer = writeAnswer(offer, this.media.describe(this.link), {
      sendingOn: (mid) => {
        const track = this.receiving.get(mid)?.track
        return track && { participantSid: track.owner.info.sid, trackSid: track.info.sid, ssrc: track.ssrc }
      },
      isSteadyOn: (mid) => published.some(({ info }) => info.mid === mid && info.disableDtx),
    })
    const midToTrackId = Object.fromEntries(
      [...this.receiving].flatMap(([mid, { track }]) => (track ? [[mid, track.info.sid]] : [])),
    )
    this.send({ case: 'answer', value: { type: 'answer', sdp: answer, id, midToTrackId } })
    // This offer may have come with too few sections, or may just have freed one, so another round
    // can be needed.
    this.refresh()
  }

  /** Ties each published track to the section it is sent in. Firefox names no usable track there, so order decides. */
  private matchPublished(offer: Offer) {
    // Matches both `sendonly` and `sendrecv`, as seen from the client.
    const sending = offer.sections.filter(({ kind, direction }) => kind === 'audio' && direction.startsWith('send'))
    const taken = new Set([...this.tracks.values()].map(({ info }) => info.mid))
    this.sources.clear()
    for (const track of this.tracks.values()) {
      const { info } = track
      // A track that has a section keeps it, and a new one takes the first that is free. With
      // sections 0 and 2, and an older track on 0, the new track gets 2.
      const section = sending.find(({ mid }) => (info.mid ? mid === info.mid : !taken.has(mid)))
      if (section) {
        info.mid = section.mid
        taken.add(section.mid)
        for (const ssrc of section.ssrcs) this.sources.set(ssrc, { track, levelExtension: section.levelExtension })
      } else if (info.mid) {
        // It was sent before: the client has withdrawn it, for which there is no message.
        this.tracks.delete(info.sid)
        this.tellTracks()
      }
    }
  }

  /** A section that loses its track is answered as inactive once before it carries another. */
  private assignReceiving(offer: Offer) {
    const waiting = this.missing()
    for (const { mid, kind, direction, codec } of offer.sections) {
      if (kind !== 'audio' || direction !== 'recvonly' || !codec) continue
      const before = this.receiving.get(mid)?.track
      const kept = before && this.wants(before) ? before : undefined
      // If section 1 carried a track that is gone, it stays empty in this round even when others
      // wait. `refresh` then counts it as free, and the next offer fills it.
      this.receiving.set(mid, { payloadType: codec.payload, track: before ? kept : waiting.shift() })
    }
  }

  private wants({ owner, info }: VoiceTrack): boolean {
    // Not its own voice, not that of somebody who has left, no withdrawn track and none it has
    // declined.
    return owner !== this && owner.isInRoom && owner.tracks.has(info.sid) && !this.declined.has(info.sid)
  }

  /** Tracks it should hear and doesn't yet. */
  private missing(): VoiceTrack[] {
    const heard = new Set([...this.receiving.values()].map(({ track }) => track))
    const all = [...this.room.participants.values()].flatMap(({ tracks }) => [...tracks.values()])
    return all.filter((track) => !heard.has(track) && this.wants(track))
  }

  /** Asks the client for an offer with as many more ways to receive as are missing. */
  refresh() {
    if (!this.link || this.isOfferAwaited) return
    const ways = [...this.receiving.values()]
    const missing = this.missing().length
    // An offer is also needed when nothing is missing but a section still carries a track that is
    // no longer wanted.
    if (missing === 0 && !ways.some(({ track }) => track && !this.wants(track))) return
    this.isOfferAwaited = true
    const free = ways.filter(({ track }) => !track).length
    // With three tracks missing and one section free, two more are asked for. Zero is sent as
    // well, because the client has to offer again before a free section can be used.
    this.send({ case: 'mediaSectionsRequirement', value: { numAudios: Math.max(0, missing - free) } })
  }

  private tellTracks() {
    this.info.tracks = [...this.tracks.values()].map(({ info }) => info)
    this.info.isPublisher = this.tracks.size > 0
    this.room.announce(this)
  }

  allowPublishing(canPublish: boolean) {
    if (this.info.permission) this.info.permission.canPublish = canPublish
    // Losing the right ends the tracks at once. Getting it back doesn't restore them: the client
    // has to add its track again.
    if (!canPublish) {
      for (const trackSid of this.tracks.keys()) this.send({ case: 'trackUnpublished', value: { trackSid } })
      this.tracks.clear()
    }
    this.tellTracks()
  }

  tellQuality(quality: ConnectionQuality) {
    const updates = [{ participantSid: this.info.sid, quality, score: 1 }]
    this.send({ case: 'connectionQuality', value: { updates } })
  }

  private forward({ header, payload }: RtpPacket) {
    const source = this.sources.get(header.ssrc)
    // `sources` changes only with an offer, so packets of a track that was taken away may still
    // find an entry. This keeps them from being heard.
    if (!source || !this.tracks.has(source.track.info.sid)) return
    const { track, levelExtension } = source
    const level = header.extensions.find(({ id }) => id === levelExtension)?.payload[0]
    // The top bit only says whether there is speech; the other seven are the level. A byte of 158
    // means 30. The smaller number is the louder one, hence `min`.
    if (level !== undefined) track.loudest = Math.min(track.loudest, level & 0x7f)
    this.deliver(track, header, payload)
  }

  deliver(track: VoiceTrack, { sequenceNumber, timestamp, marker }: RtpTimes, payload: Buffer) {
    const { ssrc } = track
    for (const other of this.room.participants.values()) {
      for (const { payloadType, track: wanted } of other.receiving.values()) {
        if (wanted !== track) continue
        // Order and times stay as the speaker sent them. The payload type is the listener's own,
        // since each offer may number the codec differently.
        other.link?.sendRtp(new RtpHeader({ payloadType, sequenceNumber, timestamp, marker, ssrc }), payload)
      }
    }
  }

  /** How loud its open tracks have been lately. */
  takeLoudness(): number {
    // Reading also changes the state, so one look should make one call. A track last heard at 20
    // gives 20, then 35, then 50, until it rests at 127. Muted tracks fade too but don't count.
    let loudest = SILENCE
    for (const track of this.tracks.values()) {
      if (!track.info.muted) loudest = Math.min(loudest, track.loudest)
      track.loudest = Math.min(SILENCE, track.loudest + FADES_BY)
    }
    return loudest
  }

  /** As a service that falls over: without a word. */
  cut() {
    this.socket?.terminate()
  }

  close(reason: DisconnectReason) {
    // Lets the port forget the link, so that later packets from its address lead nowhere.
    this.link?.close(this.link)
    this.info.state = ParticipantInfo_State.DISCONNECTED
    this.info.disconnectReason = reason
    // A client that left by itself needs no notice. Others get it before the socket closes, as
    // nothing can be sent afterwards.
    if (reason !== DisconnectReason.CLIENT_INITIATED) {
      this.send({ case: 'leave', value: { reason, action: LeaveRequest_Action.DISCONNECT } })
    }
    this.socket?.close(1000)
  }
}
