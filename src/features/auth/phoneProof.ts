import type { PhoneProof } from '@protocol/auth'
import type { PhoneConfirmation } from '@/platform/phoneVerification.types'

let confirmation: PhoneConfirmation | null = null
let proof: PhoneProof | null = null

/** The number being verified, and the proof that it was. In memory only: gone with the app. */
export const phoneProof = {
  setConfirmation(next: PhoneConfirmation | null) {
    confirmation = next
  },
  getConfirmation: () => confirmation,
  setProof(next: PhoneProof) {
    proof = next
  },
  getProof: () => proof,
  clear() {
    confirmation = null
    proof = null
  },
}
