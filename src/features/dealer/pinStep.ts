/** What the six digits are for. */
export type PinMode = 'verify' | 'create' | 'change'

export const PIN_LENGTH = 6

/** Where somebody is on the way to a new PIN. */
export type PinState = {
  mode: PinMode
  stage: 0 | 1 | 2
  /** The one that holds so far. */
  current: string
  /** The new one, to compare with its repetition. */
  fresh: string
}

export const startPin = (mode: PinMode): PinState => ({ mode, stage: 0, current: '', fresh: '' })

export type PinResult =
  /** Another entry is asked for; `isWrong`: the two new ones weren't the same. */
  | { do: 'ask'; state: PinState; isWrong?: true }
  /** The new PIN goes to the server. */
  | { do: 'save'; pin: string; currentPin?: string }
  /** The PIN goes out with what it confirms. */
  | { do: 'submit'; pin: string }

/** Six digits are there. */
export function enterPin(state: PinState, entry: string): PinResult {
  const { mode, stage, current, fresh } = state
  if (mode === 'verify') return { do: 'submit', pin: entry }
  const ask = (part: Partial<PinState>): PinResult => ({ do: 'ask', state: { ...state, ...part } })
  if (mode === 'change' && stage === 0) return ask({ stage: 1, current: entry })

  const first = mode === 'create' ? 0 : 1
  if (stage === first) return ask({ stage: mode === 'create' ? 1 : 2, fresh: entry })
  // Whoever changes theirs needn't type the old one again.
  if (entry !== fresh) return { ...ask({ stage: first, fresh: '' }), isWrong: true } as PinResult
  return { do: 'save', pin: entry, ...(mode === 'change' && { currentPin: current }) }
}

/** Letters, signs and a seventh digit never get in, typed or pasted. */
export const pinDigits = (text: string): string => text.replace(/\D/g, '').slice(0, PIN_LENGTH)

const titles = {
  verify: ['enterTitle'],
  create: ['createTitle', 'repeatTitle'],
  change: ['currentTitle', 'newTitle', 'repeatTitle'],
} as const

export const pinTitle = ({ mode, stage }: PinState) => titles[mode][stage as 0] ?? 'repeatTitle'
