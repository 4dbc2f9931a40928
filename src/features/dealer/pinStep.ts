import { plainDigits } from '@/core/plainDigits'

/** What the six digits are for. */
export type PinMode = 'verify' | 'create' | 'change'

export const PIN_LENGTH = 6

/** Where somebody is on the way to a new PIN. */
type PinState = {
  mode: PinMode
  /** The one that holds so far. '' before it was entered. */
  current: string
  /** The new one, to compare with its repetition. */
  fresh: string
}

export const startPin = (mode: PinMode): PinState => ({ mode, current: '', fresh: '' })

export type PinResult =
  /** Another entry is asked for; `isWrong`: the two new ones weren't the same. */
  | { do: 'ask'; state: PinState; isWrong?: true }
  /** The new PIN goes to the server. */
  | { do: 'save'; pin: string; currentPin?: string }
  /** The PIN goes out with what it confirms. */
  | { do: 'submit'; pin: string }

/** What the next six digits are, which also names their title. */
export function pinTitle({ mode, current, fresh }: PinState) {
  if (mode === 'verify') return 'enterTitle'
  if (mode === 'change' && !current) return 'currentTitle'
  if (fresh) return 'repeatTitle'
  return mode === 'create' ? 'createTitle' : 'newTitle'
}

/** Six digits are there. */
export function enterPin(state: PinState, entry: string): PinResult {
  const { mode, current, fresh } = state
  switch (pinTitle(state)) {
    case 'enterTitle':
      return { do: 'submit', pin: entry }
    case 'currentTitle':
      return { do: 'ask', state: { ...state, current: entry } }
    case 'repeatTitle':
      // Whoever changes theirs needn't type the old one again.
      if (entry !== fresh) return { do: 'ask', state: { ...state, fresh: '' }, isWrong: true }
      return { do: 'save', pin: entry, ...(mode === 'change' && { currentPin: current }) }
    default:
      return { do: 'ask', state: { ...state, fresh: entry } }
  }
}

/** Letters, signs and a seventh digit never get in, typed or pasted. */
export const pinDigits = (text: string): string => plainDigits(text).replace(/\D/g, '').slice(0, PIN_LENGTH)
