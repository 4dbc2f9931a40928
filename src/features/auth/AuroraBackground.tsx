/** The slowly moving lights behind the sign-in pages. */
export function AuroraBackground() {
  return null
}
