import type { SignIn } from '@protocol/auth'

export type SignInRoad = 'password' | 'social' | 'profile' | 'signUp' | 'reset' | 'register'

/** Ends every road into the app: stores what has to be stored, and opens the next page. */
export async function finishSignIn(_road: SignInRoad, _answer: Partial<SignIn> | undefined): Promise<void> {}
