import { getApps } from '@react-native-firebase/app'
import { type ConfirmationResult, getAuth, getIdToken, signOut, type User } from '@react-native-firebase/auth'
import type { VerifyPhone } from './phoneVerification.types'

/** The library's own function of this name leaves out `isAgain`. */
type PhoneSignIn = { signInWithPhoneNumber(phone: string, isAgain: boolean): Promise<ConfirmationResult> }

export const verifyPhone: VerifyPhone = async (phone) => {
  if (getApps().length === 0) throw new Error('This build of the app has no key for codes by text message.')
  const auth = getAuth()
  // Whoever was verified before must not pass for this number.
  if (auth.currentUser) await signOut(auth)
  // Asked for the same number within a minute, as by whoever went back, Android would otherwise never answer.
  const confirmation = await (auth as unknown as PhoneSignIn).signInWithPhoneNumber(phone, true)

  /** Android often reads the message by itself and signs in, or needs none. The code then counts as used, or there is none. */
  function signedInAlready(failure: { code?: string }): User {
    const user = auth.currentUser
    if (failure.code !== 'auth/invalid-verification-code' && user?.phoneNumber === phone) return user
    throw failure
  }

  return {
    async confirm(code) {
      const user = await confirmation.confirm(code).then((credential) => credential.user, signedInAlready)
      return getIdToken(user)
    },
  }
}
