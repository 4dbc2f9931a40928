/** What is known of the own microphone. Whether it is open follows from it (`isOpen`). */
export type Mic = {
  /** The own last choice. Null until there is one: the room's record makes it. */
  wants: 'open' | 'muted' | null
  /** How the room has it. `asked`: our own change has no answer yet. */
  told: 'open' | 'muted' | 'asked'
  /** The track as it is. Only the button reads it. `lost`: unplugged, or it can't be had. */
  track: 'live' | 'off' | 'lost'
}

export type MicEvent =
  /** A seat is tapped, or an invitation accepted. Not a move. */
  | 'sit'
  /** They leave it. Should the room give it back, they are silent there. */
  | 'get up'
  /** The own tap. */
  | 'open'
  /** The own tap; a ban; the end of a seat's mute; an opening that came to nothing. */
  | 'mute'
  /** To the last question that the room was asked. */
  | 'answer'
  /** What the room tells of us. */
  | 'word open'
  | 'word muted'
  /** What its record says after each join with a seat. */
  | 'join open'
  | 'join muted'

export const newMic: Mic = { wants: null, told: 'open', track: 'off' }

/** The same facts where nothing changes. New ones with `asked` are a question to the room. */
export function nextMic(mic: Mic, event: MicEvent): Mic {
  const { wants, told } = mic
  const isMuted = wants === 'muted'
  switch (event) {
    case 'sit':
      return { ...mic, wants: 'open', told: 'open' }
    case 'get up':
      return { ...mic, wants: 'muted', told: 'muted' }
    case 'open':
      return { ...mic, wants: 'open', told: 'asked' }
    case 'mute':
      return { ...mic, wants: 'muted', told: 'asked' }
    case 'answer':
      return told === 'asked' ? { ...mic, told: wants ?? 'open' } : mic
    // While a question waits, the room's word answers it, perhaps long before the answer does. One that says the opposite
    // is older, as the echo of an earlier press.
    case 'word open':
      if (isMuted) return told === 'asked' ? mic : { ...mic, told: 'asked' }
      return { ...mic, told: 'open' }
    case 'word muted':
      return told === 'asked' && !isMuted ? mic : { ...mic, told: 'muted' }
    case 'join open':
      return { ...mic, wants: wants ?? 'open', told: isMuted ? 'asked' : 'open' }
    case 'join muted':
      return { ...mic, wants: wants === 'open' && told !== 'asked' ? 'open' : 'muted', told: 'muted' }
  }
}
