import type { CommissionRange } from '@protocol/agencies'
import { askOnSheet } from '@/ui/sheets/askOnSheet'

export type ReportQuestion = { id: string; name: string; range: CommissionRange }

/** One broadcaster's figures. Each sheet is about one person, whatever arrives late. */
export const openReport = (id: string, name = '', range: CommissionRange): Promise<null> =>
  askOnSheet<ReportQuestion, never>(async () => (await import('./BroadcasterReport')).BroadcasterReport, {
    id,
    name,
    range,
  })
