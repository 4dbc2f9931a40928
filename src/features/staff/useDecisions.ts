import { ApiError } from '@protocol/apiError'
import type { Question } from '@/ui/dialog'
import type { IconName } from '@/ui/Icon'
import { useAction } from '@/ui/useAction'
import type { StaffTone } from './StaffButton'
import { staffDone, staffFailed } from './staffNotices'

/** Something the staff can do with a row of theirs. */
export type Decision<Row> = {
  label: string
  icon: IconName
  tone: StaffTone
  /** A box for a reason opens first; this stands in it while it is empty. */
  reason?: string
  /** Its "no" is always "Vazgeç". */
  ask?: (row: Row) => Omit<Question, 'no'>
  send: (row: Row, reason: string) => Promise<unknown>
  /** What is told then: "Tamam" alone without it. */
  done?: string | ((answer: unknown) => string)
}

type Wish = { id: string; row: unknown; decision: Decision<never>; reason: string; ended?: (isDone: boolean) => void }

export type Desk = {
  /** Asks, sends, tells, loads anew. `ended` hears how it went. */
  decide: <Row>(id: string, row: Row, decision: Decision<Row>, reason?: string, ended?: Wish['ended']) => void
  /** What is being sent. Until its answer is there, nothing else can be. */
  busyId: string | null
}

/**
 * The one road of all decisions: question, request, notice, and a new load, also when somebody else was faster.
 * One for each tab, since two at once would be told in the wrong order.
 */
export function useDecisions(reload: () => unknown): Desk {
  const { run, busy, arg } = useAction<Wish>({
    ask: ({ row, decision }) => (decision.ask ? { ...decision.ask(row as never), no: 'Vazgeç' } : null),
    send: ({ row, decision, reason }) => decision.send(row as never, reason),
    done: (answer, { decision: { done = '' }, ended }) => {
      ended?.(true)
      staffDone(typeof done === 'function' ? done(answer) : done)
      reload()
    },
    failed: (error, { ended }) => {
      ended?.(false)
      staffFailed(error)
      if (isGone(error)) reload()
    },
  })
  return {
    decide: (id, row, decision, reason = '', ended) =>
      run({ id, row, decision: decision as Decision<never>, reason: reason.trim(), ended }),
    busyId: busy && arg ? arg.id : null,
  }
}

/** It no longer waits. */
const isGone = (error: unknown) => error instanceof ApiError && (error.status === 409 || error.status === 404)
