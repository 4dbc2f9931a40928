import type { PhoneProof } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { readIdToken } from './idTokens'

export type ProvenPhone = {
  phone: string
  /** Ends the call when the proof is too old or has been used up. */
  check(): void
  /** To be called after a success only: a corrected form sends the same proof again. */
  spend(): void
}

/** The number a call brings proof of. */
export function readPhoneProof(db: Db, now: number, body: Partial<PhoneProof>, purpose: string): ProvenPhone {
  const expired = () => refuse('PHONE_TOKEN_INVALID', 'Your phone verification has expired. Please verify again.')
  if (db.mishaps.phoneTokenRefused) {
    db.mishaps.phoneTokenRefused = false
    return expired()
  }
  if ('phoneToken' in body && body.phoneToken) {
    const ticket = db.codes.provenBy(body.phoneToken)
    if (ticket?.purpose !== purpose) return expired()
    return {
      phone: ticket.phone,
      check: () => (ticket.isUsedUp || now > ticket.endsAt) && expired(),
      spend: () => {
        ticket.isUsedUp = true
      },
    }
  }
  if ('idToken' in body && body.idToken) {
    const phone = readIdToken(body.idToken)?.phone_number
    return phone ? { phone, check() {}, spend() {} } : refuse('FIREBASE_TOKEN_INVALID', 'This token proves no number.')
  }
  return refuse('NO_PHONE_PROOF', 'Please verify your phone number first.')
}
