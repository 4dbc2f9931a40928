import { type RefObject, useEffect } from 'react'
import type { TextInput } from 'react-native'

/** By then a correction is there. Nobody finds a key so soon. */
const LATE_MS = 250
const AGAIN_MS = 100

let pressedAt = Number.NEGATIVE_INFINITY
let isByAnswer = false

const isDue = () => Date.now() - pressedAt < LATE_MS

/**
 * Called when a press sends what stands in a field, and whenever the app itself empties one or puts something else there.
 * When an answer empties it, people may be typing in another one.
 */
export function expectCorrection(by?: 'answer'): void {
  pressedAt = Date.now()
  isByAnswer = by === 'answer'
}

/**
 * An iPhone corrects the last word just then, and tells of it too late: all of the old text would stand in the field again.
 * Gives whether a text that comes is such a one, to be passed over. `value`: what stands in the field.
 */
export function isLateCorrection(text: string, value = ''): boolean {
  // The next text begins with a single letter, or with an emoji.
  const isLate = isDue() && !(isByAnswer && value) && /\p{L}.*\p{L}/su.test(text)
  if (!isLate && text !== '') pressedAt = Number.NEGATIVE_INFINITY
  return isLate
}

/** Of some corrections nobody hears. What has been typed since stays: the field knows that this is older. */
export function useClearAgain(value: string, field?: RefObject<TextInput | null>): void {
  useEffect(() => {
    if (value !== '' || !isDue()) return
    const timer = setTimeout(() => field?.current?.clear(), AGAIN_MS)
    return () => clearTimeout(timer)
  }, [value, field])
}
