/**
 * Plays a sound of a second or two, several at once, beside a room's voices. `onEnd` comes when it is over or can't be
 * played. Returns what stops it.
 */
export type PlayShort = (uri: string, onEnd: () => void) => () => void

/** Has them ready, so that the first one comes on time too. */
export type WarmSounds = (uris: readonly string[]) => void
