export type GoogleResult =
  | { idToken: string }
  /** `failed` carries a sentence for people. */
  | { problem: 'cancelled' | 'noToken' | 'inProgress' | 'servicesMissing' }
  | { problem: 'failed'; message: string }

export type GoogleSignIn = {
  signIn(): Promise<GoogleResult>
  /** Forgets the account, so that the next sign-in asks which one. Never fails. */
  signOut(): Promise<void>
}
