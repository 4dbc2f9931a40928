import type { ComponentType } from 'react'

export type AppleResult = { identityToken: string; fullName?: string; email?: string }

export type AppleSignIn = {
  isAvailable(): boolean
  /** Fails with `code` "E_USER_CANCELLED" when the user closed the sheet, "E_UNAVAILABLE" where there is none. */
  signIn(): Promise<AppleResult>
  /** Apple's own button, which takes no touches. Draws nothing where there is none. */
  ButtonFace: ComponentType<{ type: 'signIn' | 'continue' }>
}
