import { call } from '@/core/calls/call'

/** Who decides on large transfers to coin dealers. */
export const staffIsOwner = async (): Promise<boolean> => Boolean((await call('GET /auth/me'))?.user?.canDeviceBan)

/** Transfers that wait for the owner. */
export const staffDealerHolds = () =>
  call('GET /admin/dealer-transfers/holds', { status: 'pending', limit: 100 }, undefined, { strict: true })

/** `trust`: the sender's next ones pass without a question. */
export const staffApproveDealerHold = (id: string, trust: boolean) =>
  call('POST /admin/dealer-transfers/holds/:id/approve', { id }, { trust }, { whole: true })

export const staffRejectDealerHold = (id: string, reason: string) =>
  call('POST /admin/dealer-transfers/holds/:id/reject', { id }, { reason }, { whole: true })
