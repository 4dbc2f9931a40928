import { useLayoutEffect, useState } from 'react'
import { useRowRests } from './lists/RowPlace'
import { createRunner } from './runAction'
import { DOUBLE_TAP_MS, shieldPresses } from './sheets/pressShield'

/** Runs the action of a button, one at a time. `running` is what is being sent. */
export function useRunner<Arg, Answer>() {
  const [running, setRunning] = useState<{ arg: Arg } | null>(null)
  const [stay] = useState(createStay)
  const [start] = useState(() =>
    createRunner<Arg, Answer>((now) => {
      stay.note(now !== null)
      setRunning(now)
    }, stay.isOver),
  )
  useLayoutEffect(() => stay.begin(), [stay])
  useRowRests()
  return { start, running }
}

/** How long a button is there. */
function createStay() {
  let isOver = false
  let doneAt = 0
  return {
    isOver: () => isOver,
    note(isBusy: boolean) {
      doneAt = isBusy ? Number.POSITIVE_INFINITY : Date.now()
    },
    begin() {
      isOver = false
      return () => {
        isOver = true
        // An answered row leaves its list, and the next one moves up under the finger.
        if (Date.now() - doneAt < DOUBLE_TAP_MS) shieldPresses()
      }
    },
  }
}
