import { GoogleSignin, type NativeModuleError, statusCodes } from '@react-native-google-signin/google-signin'
import { Platform } from 'react-native'
import type { GoogleResult, GoogleSignIn } from './googleSignIn.types'

/** The server's own client: ID tokens have to be made for it. */
const webClientId = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID
/** An iPhone's client id, read backwards, is the address under which Google comes back to the app. */
const iosClientId = process.env.EXPO_PUBLIC_GOOGLE_IOS_URL_SCHEME?.split('.').reverse().join('.')

/** Without an id of its own, an iPhone takes the one in Firebase's file. Where that has none, the app ends. */
const hasKeys = Boolean(webClientId && (iosClientId || Platform.OS !== 'ios'))

export const googleSignIn: GoogleSignIn = {
  async signIn() {
    if (!hasKeys) return { problem: 'failed', message: 'This build of the app has no key for Google sign-in.' }
    try {
      GoogleSignin.configure({ webClientId, iosClientId })
      await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true })
      const answer = await GoogleSignin.signIn()
      if (answer.type === 'cancelled') return { problem: 'cancelled' }
      const { idToken } = answer.data
      return idToken ? { idToken } : { problem: 'noToken' }
    } catch (error) {
      return problemIn(error)
    }
  },

  async signOut() {
    if (!hasKeys) return
    try {
      // After a restart it knows nothing of the account until it is configured again.
      GoogleSignin.configure({ webClientId, iosClientId })
      await GoogleSignin.signOut()
    } catch {
      // Then the next sign-in proposes the same account.
    }
  },
}

function problemIn(error: unknown): GoogleResult {
  const { code, message = '' } = error as Partial<NativeModuleError>
  if (code === statusCodes.SIGN_IN_CANCELLED) return { problem: 'cancelled' }
  if (code === statusCodes.IN_PROGRESS) return { problem: 'inProgress' }
  if (code === statusCodes.PLAY_SERVICES_NOT_AVAILABLE) return { problem: 'servicesMissing' }
  return { problem: 'failed', message }
}
