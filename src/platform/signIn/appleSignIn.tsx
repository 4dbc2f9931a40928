import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
  type AppleAuthenticationFullName,
  AppleAuthenticationScope,
  formatFullName,
  signInAsync,
} from 'expo-apple-authentication'
import { Platform, StyleSheet, View } from 'react-native'
import type { AppleSignIn } from './appleSignIn.types'

const isAvailable = () => Platform.OS === 'ios'
const failure = (code: string, message: string) => Object.assign(new Error(message), { code })

export const appleSignIn: AppleSignIn = {
  isAvailable,

  async signIn() {
    if (!isAvailable()) throw failure('E_UNAVAILABLE', '')
    const requestedScopes = [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL]
    const { identityToken, fullName, email } = await signInAsync({ requestedScopes }).catch((error) => {
      throw error.code === 'ERR_REQUEST_CANCELED' ? failure('E_USER_CANCELLED', error.message) : error
    })
    return { identityToken: identityToken ?? '', fullName: textOf(fullName), email: email ?? undefined }
  },

  ButtonFace({ type }) {
    if (!isAvailable()) return null
    return (
      <View style={StyleSheet.absoluteFill} pointerEvents="none">
        <AppleAuthenticationButton
          buttonType={AppleAuthenticationButtonType[type === 'signIn' ? 'SIGN_IN' : 'CONTINUE']}
          buttonStyle={AppleAuthenticationButtonStyle.WHITE}
          cornerRadius={25}
          onPress={() => {}}
          style={StyleSheet.absoluteFill}
        />
      </View>
    )
  },
}

/** Apple tells the name only at the first sign-in; later its parts are empty. */
const textOf = (name: AppleAuthenticationFullName | null): string | undefined =>
  (name && formatFullName(name).trim()) || undefined
