import { useDeferredValue } from 'react'
import { useLasting } from './useLasting'

const PATIENCE_MS = 500

/**
 * For a value that much is drawn from: the page follows bit by bit between frames, so nobody's scrolling stops.
 * Where that can't keep up, as on a slow phone in a busy hour, it follows at one go.
 */
export function useUnhurried<Value>(value: Value): Value {
  const drawn = useDeferredValue(value)
  return useLasting(drawn !== value, PATIENCE_MS) ? value : drawn
}
