/** What Google, Apple and the phone service say about somebody. */
export type IdClaims = { sub: string; email?: string; name?: string; picture?: string; phone_number?: string }

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')

/** For the sample accounts. Unsigned. */
export const writeIdToken = (claims: IdClaims) => `${encode({ alg: 'none', typ: 'JWT' })}.${encode(claims)}.`

/**
 * Believes every token, signed or not, so that phones with true Google accounts work against this server too.
 * Whoever can reach it can be anybody: it must never serve the public.
 */
export function readIdToken(token: unknown): IdClaims | undefined {
  try {
    const claims = JSON.parse(Buffer.from(String(token).split('.')[1] ?? '', 'base64url').toString())
    return typeof claims?.sub === 'string' ? claims : undefined
  } catch {
    return undefined
  }
}
