import type { GoogleAnswer } from '@protocol/standIns'

/** `failed` carries a sentence for people, empty when nobody has one. */
export type GoogleResult = GoogleAnswer | { problem: 'failed'; message: string }

export type GoogleSignIn = {
  signIn(): Promise<GoogleResult>
  /** Forgets the account, so that the next sign-in asks which one. Never fails. */
  signOut(): Promise<void>
}
