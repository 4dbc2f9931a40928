import type { CpUpgradeConfig, PaidAnswer } from '@protocol/relations'
import { type CallOptions, call } from '@/core/calls/call'

/** What the viewer can buy for the bond with somebody. */
export const getCpUpgradeConfig = async (userId: string): Promise<CpUpgradeConfig | null> =>
  (await call('GET /cp-upgrade/config/:userId', { userId })) ?? null

/** Costs coins: for `payOnce`. */
export const commitCpUpgrade = async (userId: string, saleType: string, options: CallOptions): Promise<PaidAnswer> =>
  (await call('POST /cp-upgrade/:userId/commit', { userId }, { saleType }, { ...options, keyIn: 'body' })) ?? {}

/** Answers what their partner has paid for. */
export const respondCpUpgrade = async (userId: string, accept: boolean) =>
  (await call('POST /cp-upgrade/:userId/respond', { userId }, { accept })) ?? {}

/** Takes the viewer's own invitation back, and the coins with it. */
export const cancelCpUpgrade = (userId: string) => call('POST /cp-upgrade/:userId/cancel', { userId })
