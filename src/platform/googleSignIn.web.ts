import type { GoogleSignIn } from './googleSignIn.types'

export const googleSignIn: GoogleSignIn = {
  signIn: async () => ({ problem: 'cancelled' }),
  signOut: async () => {},
}
