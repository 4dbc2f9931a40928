import { call } from '@/core/call'

export const staffSupportSummary = () => call('GET /admin/support-chat/summary')
