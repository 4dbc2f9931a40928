import { useState } from 'react'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { useRunner } from '@/ui/useRunner'
import { type SpendOptions, spend } from './spend'

/** The frame of every button that costs something. Two things may be bought side by side, so each card of a list has its own. */
export function useSpend<Arg = void, Answer = unknown>(
  options: SpendOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const { start, running } = useRunner<Arg, Answer>()
  const [looking, setLooking] = useState<{ arg: Arg } | null>(null)
  const wish = running ?? looking
  const busy = wish !== null
  useHoldSheet(busy)
  return { run: (arg) => spend(start, options, arg, setLooking), busy, arg: wish?.arg }
}
