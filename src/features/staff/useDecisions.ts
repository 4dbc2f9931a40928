import type { Refresh } from '@/core/queryClient'
import { useSpend } from '@/features/wallet/useSpend'
import type { IconName } from '@/ui/Icon'
import type { ActionOptions } from '@/ui/runAction'
import type { Question } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { renewIfRefused } from './lostRights'
import type { StaffTone } from './StaffButton'
import { staffDone, staffFailed } from './staffNotices'

/** What follows a press on something of the staff's. */
export type Deed<Row> = {
  /** Said twice it is done twice, so it goes the way of payments: while it is on its way, no page sends the same again. */
  isPaid?: true
  /** Its "no" is always "Vazgeç". */
  ask?: (row: Row) => Omit<Question, 'no'>
  send: (row: Row, reason: string) => Promise<unknown>
  /** What is told then: "Tamam" alone without it. Null: the page shows it by itself. */
  done?: string | ((answer: unknown) => string) | null
}

/** One that has a button of its own. */
export type Decision<Row> = Deed<Row> & {
  label: string
  icon: IconName
  tone: StaffTone
  /** Not possible as things stand. */
  isOff?: boolean
  /** A box for a reason opens first; this stands in it while it is empty. */
  reason?: string
  /** On the button below that box, when it says more than the label. */
  yes?: string
}

type Wish = { id: string; row: unknown; deed: Deed<never>; reason: string; ended?: (isDone: boolean) => void }

export type Desk = {
  /** Asks, sends, tells, loads anew. `ended` hears how it went. */
  decide: <Row>(id: string, row: Row, deed: Deed<Row>, reason?: string, ended?: Wish['ended']) => void
  /** What is being sent. Until its answer is there, nothing else can be. */
  busyId: string | null
}

/**
 * The one road of all decisions: question, request, a new load and a notice.
 * One for each tab, since two at once would be told in the wrong order.
 */
export function useDecisions(refresh: Refresh): Desk {
  const road: ActionOptions<Wish, unknown> = {
    ask: ({ row, deed }) => (deed.ask ? { ...deed.ask(row as never), no: 'Vazgeç' } : null),
    send: ({ row, deed, reason }) => deed.send(row as never, reason),
    refresh,
    done: (answer, { deed: { done = '' }, ended }) => {
      ended?.(true)
      if (done !== null) staffDone(typeof done === 'function' ? done(answer) : done)
    },
    failed: (error, { ended }) => {
      ended?.(false)
      staffFailed(error)
      renewIfRefused(error)
    },
  }
  const free = useAction(road)
  const paid = useSpend({ ...road, what: ({ id, row }) => JSON.stringify([id, row]) })
  const sent = free.arg ?? paid.arg
  return {
    decide: (id, row, deed, reason = '', ended) =>
      (deed.isPaid ? paid : free).run({ id, row, deed: deed as Deed<never>, reason: reason.trim(), ended }),
    busyId: sent ? sent.id : null,
  }
}
