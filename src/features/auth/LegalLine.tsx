/** "By proceeding, you agree to our Terms of Use and Privacy Policy for the YuvoLive." */
export function LegalLine() {
  return null
}
