import { useSyncExternalStore } from 'react'
import { usePayer } from '@/core/calls/payOnce'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { useRunner } from '@/ui/useRunner'
import { onTheWay, type SpendOptions, spend } from './spend'
import { refreshWallet } from './wallet'

/** The frame of every button that costs coins. Two things may be bought side by side, so each card of a list has its own. */
export function useSpend<Arg = void, Answer = unknown>(
  options: SpendOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const { start, running } = useRunner<Arg, Answer>()
  const payer = usePayer(options.purse ? 'beans' : 'coins', options.purse ? undefined : refreshWallet)
  const name = options.purse ?? options.what
  const isOnTheWay = useSyncExternalStore(
    onTheWay.subscribe,
    () => typeof name === 'string' && onTheWay.get().includes(name),
  )
  const busy = isOnTheWay || running !== null
  useHoldSheet(running !== null)
  return { run: (arg) => spend(start, payer, options, arg), busy, arg: running?.arg }
}
