import { createHmac, timingSafeEqual } from 'node:crypto'

export type VoiceClaims = {
  iss: string
  /** Whom the token is for. Never with a name: everybody in the room gets these claims, and some people hide. */
  sub?: string
  /** In seconds. */
  exp: number
  video: { room: string; roomJoin?: boolean; roomAdmin?: boolean; canPublish?: boolean; canSubscribe?: boolean }
}

const sign = (text: string, secret: string) => createHmac('sha256', secret).update(text).digest()
const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')

export function createVoiceToken(claims: VoiceClaims, secret: string): string {
  const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`
  return `${text}.${sign(text, secret).toString('base64url')}`
}

/** Undefined for forged, expired and unreadable ones, and for those that let nobody into a room. */
export function readVoiceToken(token: string, secret: string): (VoiceClaims & { sub: string }) | undefined {
  const [header, body = '', signature] = token.split('.')
  if (!signature) return undefined
  const given = Buffer.from(signature, 'base64url')
  const expected = sign(`${header}.${body}`, secret)
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined
  const claims = JSON.parse(Buffer.from(body, 'base64url').toString()) as VoiceClaims
  const { sub, exp, video } = claims
  return sub && exp > Date.now() / 1000 && video?.roomJoin ? { ...claims, sub } : undefined
}
