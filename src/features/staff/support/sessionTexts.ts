import type { SupportSession, SupportSummary, SupportTab } from '@protocol/support'
import { numberOf } from '@/core/records'
import { msOf } from '@/core/times'
import { isolate } from '@/i18n/isolate'
import type { PillTone } from '@/ui/StatusPill'
import { SUPPORT_STAGE_TR, SUPPORT_TOPIC_TR } from '../supportWords'

const MINUTE_MS = 60_000
const HOUR_MIN = 60
const DAY_MIN = 1440

const minutesSince = (time: string | undefined, now: number): number =>
  Math.max(0, Math.round((now - msOf(time)) / MINUTE_MS))

/** "45 dk", "2 sa", "2 g". '' without a time. */
export function ago(time: string | undefined, now: number): string {
  const minutes = minutesSince(time, now)
  if (Number.isNaN(minutes)) return ''
  if (minutes < 1) return 'şimdi'
  if (minutes < HOUR_MIN) return `${minutes} dk`
  return minutes < DAY_MIN ? `${Math.floor(minutes / HOUR_MIN)} sa` : `${Math.floor(minutes / DAY_MIN)} g`
}

const STAFF_SUPPORT_TABS = [
  { key: 'queue', label: 'Bekleyen' },
  { key: 'mine', label: 'Bende' },
  { key: 'open', label: 'Açık' },
  { key: 'closed', label: 'Kapalı' },
  { key: 'tickets', label: 'Eski biletler' },
] as const satisfies readonly { key: SupportTab | 'tickets'; label: string }[]

export type StaffSupportTabKey = (typeof STAFF_SUPPORT_TABS)[number]['key']

type Counts = Pick<SupportSummary, 'queue' | 'mine' | 'mineUnread'>

/** "Bekleyen (3)", "Bende (2 · 1 yeni)". */
export function tabsWithCounts({ queue, mine, mineUnread }: Counts) {
  const counts: Partial<Record<StaffSupportTabKey, string | number | false>> = {
    queue,
    mine: mine > 0 && (mineUnread > 0 ? `${mine} · ${mineUnread} yeni` : mine),
  }
  return STAFF_SUPPORT_TABS.map(({ key, label }) => ({ key, label: counts[key] ? `${label} (${counts[key]})` : label }))
}

/** Whose chat it is, what was said last, and all that matters at a glance. */
export function sessionTexts(session: SupportSession, now: number) {
  const { user, stage, queuedAt, lastMsgAt, lastMsgFrom, lastMsgPreview, assignedTo, rating, context, topic } = session
  const vipLevel = numberOf(user?.vipLevel)
  const vip = vipLevel ? `  VIP${vipLevel}` : ''
  // A "#" begins what isn't meant for people.
  const preview = lastMsgPreview && !lastMsgPreview.startsWith('#') ? lastMsgPreview : '—'
  const marks = [
    isolate(assignedTo?.username ?? ''),
    '★'.repeat(Math.max(0, numberOf(rating))),
    context && '💳',
    topic && (SUPPORT_TOPIC_TR[topic] ?? topic),
  ]
  return {
    name: isolate(user?.username || '—') + vip + (user?.isBanned ? '  ⛔' : ''),
    preview: (lastMsgFrom === 'staff' ? 'Sen/ekip: ' : '') + isolate(preview),
    id: `ID ${user?.playerId ?? '—'}`,
    age: ago(stage === 'queue' ? queuedAt : lastMsgAt, now),
    marks: marks.filter(Boolean).join(' · '),
    stage: SUPPORT_STAGE_TR[stage] ?? stage,
  }
}

const LONG_MIN = 10

/** Somebody has waited for so long that they may give up. */
export const waitsLong = ({ stage, queuedAt }: SupportSession, now: number): boolean =>
  stage === 'queue' && minutesSince(queuedAt, now) >= LONG_MIN

const tones: Partial<Record<string, PillTone>> = {
  open: 'warning',
  queue: 'warning',
  resolved: 'success',
  closed: 'success',
}

/** Of a ticket's status, or a chat's stage. */
export const staffTone = (status: string): PillTone => tones[status] ?? 'primary'
