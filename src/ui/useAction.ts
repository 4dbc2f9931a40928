import { useEffect, useState } from 'react'
import { type ActionOptions, createRunner } from './runAction'

/** The frame of a button that sends something: one at a time, with question, change at once, and outcome. */
export function useAction<Arg = void, Answer = unknown>(
  options: ActionOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const [running, setRunning] = useState<{ arg: Arg } | null>(null)
  const [stay] = useState(createStay)
  const [start] = useState(() => createRunner<Arg, Answer>(setRunning, stay.isOver))
  useEffect(() => stay.begin(), [stay])
  return { run: (arg) => start(options, arg), busy: running !== null, arg: running?.arg }
}

/** How long a widget is there. */
function createStay() {
  let isOver = false
  return {
    isOver: () => isOver,
    begin() {
      isOver = false
      return () => {
        isOver = true
      }
    },
  }
}
