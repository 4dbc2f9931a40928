import { createHmac, timingSafeEqual } from 'node:crypto'

/** Fixed, so that people stay signed in when this server restarts. It guards sample data only. */
const KEY = 'yuvo-development-key'

const HEADER = encode({ alg: 'HS256', typ: 'JWT' })

export type Claims = {
  kind: 'access' | 'refresh'
  /** The person. */
  sub: string
  device: string
  /** When this sign-in began, in ms: the newest one counts. */
  since: number
  /** Tells this token from all others of its sign-in; grows, in ms. */
  issued: number
  /** In seconds, as apps expect it. */
  exp?: number
}

function encode(value: unknown): string {
  return Buffer.from(JSON.stringify(value)).toString('base64url')
}

function sign(text: string): string {
  return createHmac('sha256', KEY).update(text).digest('base64url')
}

export function writeToken(claims: Claims): string {
  const text = `${HEADER}.${encode(claims)}`
  return `${text}.${sign(text)}`
}

/** What a token says, if it is one of ours. */
export function readToken(token: unknown): Claims | undefined {
  if (typeof token !== 'string') return undefined
  const [header, claims = '', signature = ''] = token.split('.')
  const expected = Buffer.from(sign(`${header}.${claims}`))
  const given = Buffer.from(signature)
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined
  return JSON.parse(Buffer.from(claims, 'base64url').toString())
}
