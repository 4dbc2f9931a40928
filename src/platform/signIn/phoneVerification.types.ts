export type PhoneConfirmation = {
  /** Gives the ID token that proves the number. Fails with `code` "auth/invalid-verification-code" for a wrong code. */
  confirm(code: string): Promise<string>
}

/** Has the phone service send a code to this number ("+905551234567"). */
export type VerifyPhone = (phone: string) => Promise<PhoneConfirmation>
