import type { ReportTarget } from '@protocol/reports'
import { askOnSheet } from '@/ui/sheets/askOnSheet'

/** Opens the sheet on which people tell the staff of a post or of somebody. */
export const report = (target: ReportTarget) =>
  askOnSheet(async () => (await import('./ReportModal')).ReportModal, target)
