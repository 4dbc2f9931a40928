import type { VoiceConfig } from '@protocol/room'
import { VOICE_ADDRESS } from '../core/addresses'
import { createVoiceToken, type VoiceClaims } from './token'
import { VoiceServer } from './voiceServer'

const HOURS = 6
const SECRET = 'secret-of-the-development-server'

/** Thousands of bits a second for those who play music. */
const MUSIC_BITRATE = 96

declare module '../core/service' {
  interface Service {
    voice: Voice
  }
}

/** What the rest of the server knows of voice. */
export type Voice = {
  /** What somebody needs to join the voices of a room. */
  configFor(roomId: string, userId: string, canPublish: boolean): VoiceConfig | undefined
  /** The right to speak follows the seat. */
  allowPublishing(roomId: string, userId: string, isAllowed: boolean): void
  /** Whoever loses their place in the room hears nothing more of it. */
  remove(roomId: string, userId: string): void
  /** For the operator. Missing while a real service is used. */
  standIn?: VoiceServer
}

const claimsFor = (key: string, room: string, sub: string, canPublish: boolean): VoiceClaims => ({
  iss: key,
  sub,
  exp: Math.floor(Date.now() / 1000) + HOURS * 3600,
  video: { room, roomJoin: true, canPublish, canSubscribe: true },
})

/** Our own stand-in, or a LiveKit service when its three settings are there. */
export function createVoice(): Voice {
  const { LIVEKIT_URL: url, LIVEKIT_API_KEY: key, LIVEKIT_API_SECRET: secret } = process.env
  return url && key && secret ? serviceVoice(url, key, secret) : standInVoice(new VoiceServer(SECRET))
}

function standInVoice(standIn: VoiceServer): Voice {
  const tokenFor = (roomId: string, userId: string, canPublish: boolean) =>
    createVoiceToken(claimsFor('development', roomId, userId, canPublish), SECRET)
  return {
    standIn,
    configFor: (roomId, userId, canPublish) =>
      standIn.isAnnounced
        ? {
            serverUrl: VOICE_ADDRESS,
            token: tokenFor(roomId, userId, canPublish),
            roomName: roomId,
            musicBitrate: MUSIC_BITRATE,
          }
        : undefined,
    allowPublishing: (roomId, userId, isAllowed) =>
      standIn.allowPublishing(roomId, userId, isAllowed, tokenFor(roomId, userId, isAllowed)),
    remove: (roomId, userId) => standIn.remove(roomId, userId),
  }
}

/** A real service: its own tokens, and two calls about people in its rooms. */
export function serviceVoice(url: string, key: string, secret: string): Voice {
  async function ask(operation: string, room: string, details: object) {
    const exp = Math.floor(Date.now() / 1000) + 60
    const token = createVoiceToken({ iss: key, exp, video: { room, roomAdmin: true } }, secret)
    const answer = await fetch(`${url.replace(/^ws/, 'http')}/twirp/livekit.RoomService/${operation}`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ room, ...details }),
    })
    // Whoever isn't connected yet comes with a token of their own.
    if (!answer.ok && answer.status !== 404) throw new Error(`${operation}: ${answer.status}`)
  }
  const tell = (operation: string, room: string, details: object) => {
    ask(operation, room, details).catch((error) => console.error('Voice service:', error.message))
  }
  return {
    configFor: (roomId, userId, canPublish) => ({
      serverUrl: url,
      token: createVoiceToken(claimsFor(key, roomId, userId, canPublish), secret),
      roomName: roomId,
      musicBitrate: MUSIC_BITRATE,
    }),
    allowPublishing: (room, identity, canPublish) =>
      tell('UpdateParticipant', room, { identity, permission: { canSubscribe: true, canPublish } }),
    remove: (room, identity) => tell('RemoveParticipant', room, { identity }),
  }
}
