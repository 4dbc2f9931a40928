import { useLayoutEffect, useState } from 'react'
import { DOUBLE_TAP_MS, shieldPresses } from './pressShield'
import { createRunner } from './runAction'

/** Runs the action of a button, one at a time. `running` is what is being sent. */
export function useRunner<Arg, Answer>(isGone?: () => boolean) {
  const [running, setRunning] = useState<{ arg: Arg } | null>(null)
  const [parting] = useState(createParting)
  const [start] = useState(() =>
    createRunner<Arg, Answer>((now) => {
      parting.note(now !== null)
      setRunning(now)
    }, isGone),
  )
  useLayoutEffect(() => parting.leave, [parting])
  return { start, running }
}

/** An answered row leaves its list, and the next one moves up under the finger. */
function createParting() {
  let doneAt = 0
  return {
    note(isBusy: boolean) {
      doneAt = isBusy ? Number.POSITIVE_INFINITY : Date.now()
    },
    leave() {
      if (Date.now() - doneAt < DOUBLE_TAP_MS) shieldPresses()
    },
  }
}
