import { useState, useSyncExternalStore } from 'react'
import { createRunner } from '@/ui/runAction'
import { onTheWay, type SpendOptions, spend } from './spend'

/** The frame of every button that costs coins. Two things may be bought side by side, so each card of a list has its own. */
export function useSpend<Arg = void, Answer = unknown>(
  options: SpendOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const [running, setRunning] = useState<{ arg: Arg } | null>(null)
  const [start] = useState(() => createRunner<Arg, Answer>(setRunning))
  const { what } = options
  const isOnTheWay = useSyncExternalStore(
    onTheWay.subscribe,
    () => typeof what === 'string' && onTheWay.get().includes(what),
  )
  return { run: (arg) => spend(start, options, arg), busy: isOnTheWay || running !== null, arg: running?.arg }
}
