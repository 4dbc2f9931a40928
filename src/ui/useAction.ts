import { useState } from 'react'
import { type ActionOptions, createRunner } from './runAction'

/** The frame of a button that sends something: one at a time, with question, change at once, and outcome. */
export function useAction<Arg = void, Answer = unknown>(
  options: ActionOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const [running, setRunning] = useState<{ arg: Arg } | null>(null)
  const [start] = useState(() => createRunner<Arg, Answer>(setRunning))
  return { run: (arg) => start(options, arg), busy: running !== null, arg: running?.arg }
}
