import type { NewReport } from '@protocol/reports'
import { call } from '@/core/calls/call'

/** Only an answer that says so counts as sent. */
export const createReport = (report: NewReport) => call('POST /reports', {}, report, { strict: true })
