import { getApps } from '@react-native-firebase/app'
import { getAuth, getIdToken, signInWithPhoneNumber, signOut, type User } from '@react-native-firebase/auth'
import type { VerifyPhone } from './phoneVerification.types'

export const verifyPhone: VerifyPhone = async (phone) => {
  if (getApps().length === 0) throw new Error('This build of the app has no key for codes by text message.')
  const auth = getAuth()
  // Whoever was verified before must not pass for this number.
  if (auth.currentUser) await signOut(auth)
  const confirmation = await signInWithPhoneNumber(auth, phone)

  /** Android often reads the message by itself and signs in; the code then counts as used. */
  function signedInAlready(failure: { code?: string }): User {
    const user = auth.currentUser
    if (failure.code === 'auth/session-expired' && user?.phoneNumber === phone) return user
    throw failure
  }

  return {
    async confirm(code) {
      const user = await confirmation.confirm(code).then((credential) => credential.user, signedInAlready)
      return getIdToken(user)
    },
  }
}
