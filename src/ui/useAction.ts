import { useEffect, useState } from 'react'
import type { ActionOptions } from './runAction'
import { useRunner } from './useRunner'

/** The frame of a button that sends something: one at a time, with question, change at once, and outcome. */
export function useAction<Arg = void, Answer = unknown>(
  options: ActionOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  const [stay] = useState(createStay)
  const { start, running } = useRunner<Arg, Answer>(stay.isOver)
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
