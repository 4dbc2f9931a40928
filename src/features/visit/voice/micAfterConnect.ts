export type MicWish = 'closed' | 'open' | 'openSilent'

type Before = {
  /** A moderator has muted us. */
  isForced: boolean
  /** The microphone was off when voice was lost. */
  wasMuted: boolean
  /** The own music goes through the microphone. */
  hasMusic: boolean
}

/** What becomes of the microphone of somebody on a seat, once their voice connection stands. */
export function micAfterConnect({ isForced, wasMuted, hasMusic }: Before): MicWish {
  if (isForced) return 'closed'
  if (!wasMuted) return 'open'
  return hasMusic ? 'openSilent' : 'closed'
}
