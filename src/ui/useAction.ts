import type { ActionOptions } from './runAction'
import { useRunner } from './useRunner'

/** The frame of a button that sends something: one at a time, with question, change at once, and outcome. */
export function useAction<Arg = void, Answer = unknown>(
  options: ActionOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const { start, running } = useRunner<Arg, Answer>()
  return { run: (arg) => start(options, arg), busy: running !== null, arg: running?.arg }
}
