import type { PhoneProof } from '@protocol/auth'
import { onSessionEnd } from '@/core/buses'
import type { PhoneConfirmation } from '@/platform/signIn/phoneVerification.types'
import type { ProfileForm } from './profileForm'

let confirmation: PhoneConfirmation | null = null
let proof: PhoneProof | null = null
let answers: { number: string; form: ProfileForm } | null = null

/**
 * The number being verified, the proof that it was, and what its owner has written into the profile form.
 * In memory only: gone with the app.
 */
export const phoneProof = {
  setConfirmation(next: PhoneConfirmation | null) {
    confirmation = next
  },
  getConfirmation: () => confirmation,
  setProof(next: PhoneProof) {
    proof = next
  },
  getProof: () => proof,
  /** A proof can expire, and people go back: the answers outlive both, for whoever proves the same number again. */
  keepAnswers(number: string, form: ProfileForm) {
    answers = { number, form }
  },
  answersOf: (number: string) => (answers?.number === number ? answers.form : null),
  clear() {
    confirmation = null
    proof = null
    answers = null
  },
}

// Also whoever adds a number to their account leaves a proof of it.
onSessionEnd(phoneProof.clear)
