import type { IncomingMessage, Server } from 'node:http'
import type { Duplex } from 'node:stream'
import { gunzipSync } from 'node:zlib'
import {
  ClientConfigSetting,
  type ConnectionQuality,
  DisconnectReason,
  JoinRequest,
  type SessionDescription,
  SignalRequest,
  WrappedJoinRequest,
  WrappedJoinRequest_Compression,
} from '@livekit/protocol'
import { type WebSocket, WebSocketServer } from 'ws'
import { voiceOf } from '../art/sounds/murmur'
import { MediaPort } from './mediaPort'
import { Participant } from './participant'
import { startTalking, type Talker, type VoiceSource } from './talk'
import { readVoiceToken } from './token'
import { VoiceRoom } from './voiceRoom'

export const VOICE_PATH = '/rtc/v1'
const SPEAKERS_EVERY_MS = 200
/** Clients ask every 5 seconds, hidden browser tabs at worst every minute. */
const LOST_AFTER_MS = 70_000

/**
 * A small audio-only stand-in for a LiveKit server: enough of its signalling for the real client,
 * on one machine or a home network.
 */
export class VoiceServer {
  readonly rooms = new Map<string, VoiceRoom>()
  private readonly lateRights = new Map<string, number>()
  private readonly talkers = new Map<string, Talker>()
  private readonly sockets = new WebSocketServer({ noServer: true })
  private readonly upgraded = new Set<Duplex>()
  private readonly speakerTimer: NodeJS.Timeout
  private media?: MediaPort
  private awayUntil = 0
  /** Whether joins tell of it. */
  isAnnounced = true
  /** So long a connection takes to come up. */
  connectMs = 0
  /** Whether somebody's line carries voice, as the operator wants it. */
  isReachable: (identity: string) => boolean = () => true
  /** Somebody has come who can hear. */
  onArrival: (roomName: string) => void = () => {}

  constructor(private readonly secret: string) {
    this.speakerTimer = setInterval(() => {
      for (const room of this.rooms.values()) room.tellSpeakers()
    }, SPEAKERS_EVERY_MS)
    this.speakerTimer.unref()
  }

  /** Takes the number of the HTTP port for UDP too. */
  async listen(port: number, host: string) {
    this.media = await MediaPort.open(port, host)
  }

  /** Shares the port of an HTTP server. */
  attach(server: Server) {
    server.on('upgrade', (request, socket, head) => {
      // Whoever hangs up before anybody has answered would end the server.
      socket.on('error', () => socket.destroy())
      // Not parsed: it may be no address at all.
      const path = request.url?.split('?')[0] ?? ''
      if (!path.startsWith('/socket.io')) this.keep(socket)
      if (path !== VOICE_PATH) return
      const refusal = this.refusalOf(request)
      if (refusal) return refuseSocket(socket, refusal)
      this.sockets.handleUpgrade(request, socket, head, (accepted) => this.accept(accepted, request))
    })
  }

  /** An HTTP server can't end while one of them is open, and some clients never hang up. */
  private keep(socket: Duplex) {
    this.upgraded.add(socket)
    socket.once('close', () => this.upgraded.delete(socket))
  }

  private async accept(socket: WebSocket, request: IncomingMessage) {
    socket.on('error', () => socket.terminate())
    // An upgrade that takes its time would be ended by Socket.IO, so it is the join that waits.
    if (this.connectMs > 0) await new Promise((resolve) => setTimeout(resolve, this.connectMs))
    if (socket.readyState === socket.OPEN) this.join(socket, request)
  }

  refusalOf(request: IncomingMessage): 401 | 503 | undefined {
    if (Date.now() < this.awayUntil) return 503
    const claims = this.claimsOf(request)
    if (!claims) return 401
    return this.isReachable(claims.sub) ? undefined : 503
  }

  private claimsOf(request: IncomingMessage) {
    return readVoiceToken(urlOf(request).searchParams.get('access_token') ?? '', this.secret)
  }

  private join(socket: WebSocket, request: IncomingMessage) {
    const claims = this.claimsOf(request)
    const offer = readFirstOffer(urlOf(request).searchParams.get('join_request'))
    if (!claims || !this.media || offer === null) return socket.close(1008, 'unreadable join request')

    const { sub, video } = claims
    const room = this.roomOf(video.room)
    // The newest connection keeps the voice, whatever room the others are in.
    for (const { participants } of this.rooms.values()) {
      const previous = participants.get(sub)
      previous?.room.remove(previous, DisconnectReason.DUPLICATE_IDENTITY)
    }
    const participant = new Participant(room, sub, video.canPublish ?? true, this.media, socket)
    participant.send({
      case: 'join',
      value: {
        room: { sid: room.sid, name: room.name },
        participant: participant.info,
        otherParticipants: [...room.participants.values()].map(({ info }) => info),
        serverInfo: { version: '1.9.0', protocol: 18 },
        pingInterval: 5,
        pingTimeout: 15,
        clientConfiguration: { resumeConnection: ClientConfigSetting.DISABLED },
      },
    })
    room.add(participant)
    this.onArrival(room.name)
    this.follow(socket, participant)
    if (offer) carefully(sub, () => participant.answer(offer))
  }

  private follow(socket: WebSocket, participant: Participant) {
    const { room, identity } = participant
    const silence = setTimeout(() => socket.terminate(), LOST_AFTER_MS)
    silence.unref()
    socket.on('message', (data: Buffer) => {
      silence.refresh()
      carefully(identity, () => participant.handle(SignalRequest.fromBinary(data)))
    })
    socket.on('close', () => {
      clearTimeout(silence)
      room.remove(participant, DisconnectReason.SIGNAL_CLOSE)
      if (!room.hasListeners) this.empty(room)
    })
  }

  private roomOf(name: string): VoiceRoom {
    const room = this.rooms.get(name) ?? new VoiceRoom(name)
    this.rooms.set(name, room)
    return room
  }

  /** Simulated people don't talk to themselves. */
  private empty(room: VoiceRoom) {
    for (const { identity } of room.participants.values()) this.remove(room.name, identity)
    if (this.rooms.get(room.name) === room) this.rooms.delete(room.name)
  }

  private find(roomName: string, identity: string) {
    return this.rooms.get(roomName)?.participants.get(identity)
  }

  /** What somebody is allowed arrives so much later; -1 stands for never. */
  delayRights(identity: string, ms: number) {
    this.lateRights.set(identity, ms)
  }

  /** `token`: a reconnecting client comes back with its newest one. */
  allowPublishing(roomName: string, identity: string, isAllowed: boolean, token: string) {
    const delay = isAllowed ? (this.lateRights.get(identity) ?? 0) : 0
    if (delay > 0) setTimeout(() => this.setRight(roomName, identity, isAllowed, token), delay).unref()
    if (delay === 0) this.setRight(roomName, identity, isAllowed, token)
  }

  private setRight(roomName: string, identity: string, isAllowed: boolean, token: string) {
    const participant = this.find(roomName, identity)
    if (!participant || participant.canPublish === isAllowed) return
    participant.allowPublishing(isAllowed)
    participant.send({ case: 'refreshToken', value: token })
  }

  remove(roomName: string, identity: string) {
    const participant = this.find(roomName, identity)
    participant?.room.remove(participant, DisconnectReason.PARTICIPANT_REMOVED)
    if (participant?.isSimulated) this.talkers.delete(`${roomName} ${identity}`)
  }

  simulatedIn(roomName: string): string[] {
    const people = [...(this.rooms.get(roomName)?.participants.values() ?? [])]
    return people.filter(({ isSimulated }) => isSimulated).map(({ identity }) => identity)
  }

  /** Ends one connection as a service does that has a reason: the client doesn't come back by itself. */
  end(roomName: string, identity: string) {
    const participant = this.find(roomName, identity)
    participant?.room.remove(participant, DisconnectReason.SERVER_SHUTDOWN)
  }

  /** Breaks one connection without a word. */
  cut(roomName: string, identity: string) {
    this.find(roomName, identity)?.cut()
  }

  tellQuality(roomName: string, identity: string, quality: ConnectionQuality) {
    this.find(roomName, identity)?.tellQuality(quality)
  }

  /** A simulated person with an open microphone, in a room where somebody can hear it. They speak, unless told otherwise. */
  talkerIn(roomName: string, identity: string, source: VoiceSource = murmurOf(identity)): Talker | undefined {
    const room = this.rooms.get(roomName)
    if (!room?.hasListeners || !this.media) return undefined
    const key = `${roomName} ${identity}`
    const known = this.talkers.get(key)
    if (known?.person.isInRoom) return known
    const person = new Participant(room, identity, true, this.media)
    room.add(person)
    const talker = startTalking(person, source)
    this.talkers.set(key, talker)
    return talker
  }

  /** Cuts everybody off and lets nobody in for a while. */
  pause(ms: number) {
    this.awayUntil = Date.now() + ms
    for (const room of this.rooms.values()) for (const participant of room.participants.values()) participant.cut()
  }

  close() {
    clearInterval(this.speakerTimer)
    for (const talker of this.talkers.values()) talker.stop()
    for (const room of this.rooms.values()) for (const participant of room.participants.values()) participant.cut()
    this.sockets.close()
    for (const socket of this.upgraded) socket.destroy()
    this.media?.close()
  }
}

const murmurOf =
  (identity: string): VoiceSource =>
  (at) => {
    const frames = voiceOf(identity)
    return frames[at % frames.length]
  }

const urlOf = ({ url = '/' }: IncomingMessage) => new URL(url, 'http://local')

function refuseSocket(socket: Duplex, status: 401 | 503) {
  // Nobody reads from it any more, so it wouldn't notice that the other side has gone.
  socket.once('finish', () => socket.destroy())
  socket.end(`HTTP/1.1 ${status} ${status === 401 ? 'Unauthorized' : 'Service Unavailable'}\r\n\r\n`)
}

/** What comes from outside may be anything; it must not end the server. */
function carefully(identity: string, run: () => void) {
  try {
    run()
  } catch (error) {
    console.warn(`Voice: an unreadable message of ${identity}.`, (error as Error).message)
  }
}

/** The offer inside the address. Undefined when it comes later, null when the address can't be read. */
function readFirstOffer(text: string | null): SessionDescription | undefined | null {
  try {
    const wrapped = WrappedJoinRequest.fromBinary(Buffer.from(text ?? '', 'base64url'))
    const isZipped = wrapped.compression === WrappedJoinRequest_Compression.GZIP
    return JoinRequest.fromBinary(isZipped ? gunzipSync(wrapped.joinRequest) : wrapped.joinRequest).publisherOffer
  } catch {
    return null
  }
}
