import type { ContractType } from '@protocol/agencies'
import type { WantedRole } from '@protocol/creator'
import type { RouteBody } from '@protocol/routes'
import { call } from '@/core/calls/call'

// Without English sentences for failures: pages have their own, in the language of the app.

export const getCreatorForm = (role: WantedRole) => call('GET /economy/forms/:role', { role })

export const applyForRole = (application: RouteBody<'POST /economy/role/apply'>) =>
  call('POST /economy/role/apply', {}, application)

export const getMyApplications = () => call('GET /economy/role/my-application')

export const getAgencyList = () => call('GET /agency/list')

export const getBroadcasterDashboard = () => call('GET /broadcaster/dashboard', {}, undefined, { strict: true })

/** Without a day, the month's totals alone. */
export const getBroadcasterLiveRecords = (month?: string, date?: string) =>
  call('GET /broadcaster/live-records', { ...(month && { month }), ...(date && { date }) }, undefined, { strict: true })

export const getBroadcasterWallet = () => call('GET /broadcaster/wallet', {}, undefined, { strict: true })

export const getBroadcasterWithdrawals = (page = 1, limit = 20) =>
  call('GET /broadcaster/withdrawals', { page, limit }, undefined, { strict: true })

export const getBroadcasterMyAgency = () => call('GET /broadcaster/my-agency')

export const getBroadcasterTransferStatus = () => call('GET /broadcaster/transfer/status')

/** Of all time, or of a month. */
export const getBroadcasterSupporters = (month?: string, page = 1, limit = 20) =>
  call('GET /broadcaster/supporters', { page, limit, ...(month && { month }) }, undefined, { strict: true })

export const getBroadcasterPayslip = (month?: string) =>
  call('GET /broadcaster/payslip', { ...(month && { month }) }, undefined, { strict: true })

export const requestBroadcasterTransfer = (wish: RouteBody<'POST /broadcaster/transfer'>) =>
  call('POST /broadcaster/transfer', {}, wish)

export const requestBroadcasterContractChange = (to: ContractType) =>
  call('POST /broadcaster/contract/request', {}, { to })
