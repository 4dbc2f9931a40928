import type { AppleSignIn } from './appleSignIn.types'

export const appleSignIn: AppleSignIn = {
  isAvailable: () => false,
  signIn: async () => {
    throw Object.assign(new Error(), { code: 'E_UNAVAILABLE' })
  },
  ButtonFace: () => null,
}
