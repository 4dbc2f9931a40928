import { i18n } from '@/i18n/i18n'
import type { PillTone } from '@/ui/StatusPill'

const t = i18n.bind('screens')

const states = {
  completed: { tone: 'success', text: 'transferHistory.statusCompleted' },
  pending: { tone: 'warning', text: 'transferHistory.statusPending' },
  failed: { tone: 'error', text: 'transferHistory.statusFailed' },
  rolled_back: { tone: 'error', text: 'transferHistory.statusRolledBack' },
} as const

/** How a transfer went. What nobody here knows yet is told as the server calls it. */
export function transferState(status = ''): { label: string; tone: PillTone } {
  if (!Object.hasOwn(states, status)) return { label: status.replace('_', ' '), tone: 'muted' }
  const { tone, text } = states[status as keyof typeof states]
  return { tone, label: t(text) }
}
