import type { BanCategory, BanTitle } from '@protocol/staff'
import { recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

/** A ban as far as somebody has filled it in. */
export type BanDraft = {
  /** Keys; '' while none is chosen. */
  topic: string
  title: string
  note: string
  /** Digits. '' or 0: without an end. */
  days: string
  evidence: readonly PickedFile[]
}

export const noBan: BanDraft = { topic: '', title: '', note: '', days: '', evidence: [] }

export const MAX_EVIDENCE = 5
/** Where the title alone explains nothing. */
const SHORTEST_NOTE = 10
const DAYS = [1, 3, 7, 30]

/** The titles of the chosen topic. */
export const titlesOf = (topics: readonly BanCategory[], { topic }: BanDraft): readonly BanTitle[] =>
  recordsIn(topics.find(({ key }) => key === topic)?.titles) as BanTitle[]

type BanProblem = 'banErrTopic' | 'banErrTitle' | 'banErrDetail' | 'banErrDuration'

/** What is still missing. `maxDays`: the longest ban somebody may give; null: any. */
export function banProblem(
  ban: BanDraft,
  topics: readonly BanCategory[],
  maxDays: number | null,
): BanProblem | undefined {
  if (!ban.topic) return 'banErrTopic'
  const title = titlesOf(topics, ban).find(({ key }) => key === ban.title)
  if (!title) return 'banErrTitle'
  if (title.needsDetail && ban.note.trim().length < SHORTEST_NOTE) return 'banErrDetail'
  const days = Number(ban.days)
  return maxDays !== null && (days < 1 || days > maxDays) ? 'banErrDuration' : undefined
}

/** Lengths to choose from. 0: without an end. */
export const banLengths = (maxDays: number | null): readonly number[] =>
  maxDays === null ? [0, ...DAYS] : DAYS.filter((days) => days <= maxDays)
