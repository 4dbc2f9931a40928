/*
 * Turns the status words of the server into a label and a tone for a pill. stateIn takes a table
 * and returns the lookup for it, once for coin requests and once for transfers.
 */
import { entryOf } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import type { PillTone } from '@/ui/StatusPill'

/**
 * Bound once for the module, but called anew inside each lookup, so no label is fixed when the
 * tables are built.
 */
const t = i18n.bind('screens')

type States = Readonly<Record<string, { tone: PillTone; text: TextKey<'screens'> }>>

/** What nobody here knows yet is told as the server calls it. */
const stateIn =
  (states: States) =>
  (status = ''): { label: string; tone: PillTone } => {
    // A status outside the table still gets a readable label: "on_hold" becomes "on hold" in the
    // muted tone.
    const known = entryOf(states, status)
    return known ? { label: t(known.text), tone: known.tone } : { label: status.replace('_', ' '), tone: 'muted' }
  }

/** How a request for coins stands. */
export const topupState = stateIn({
  pending: { tone: 'warning', text: 'creatorHub.coinDealer.status.pending' },
  approved: { tone: 'success', text: 'creatorHub.coinDealer.status.approved' },
  rejected: { tone: 'error', text: 'creatorHub.coinDealer.status.rejected' },
})

/** How a transfer went. */
export const transferState = stateIn({
  completed: { tone: 'success', text: 'transferHistory.statusCompleted' },
  pending: { tone: 'warning', text: 'transferHistory.statusPending' },
  failed: { tone: 'error', text: 'transferHistory.statusFailed' },
  rolled_back: { tone: 'error', text: 'transferHistory.statusRolledBack' },
})
