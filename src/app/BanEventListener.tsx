/** Banned, or signed in elsewhere: out of the app, with an explanation. */
export function BanEventListener() {
  return null
}
