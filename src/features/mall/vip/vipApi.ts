/*
 * Names the calls to the server about VIP in one place. Buying and gifting hand `payment` to
 * `call` as a last argument, the others go without it.
 */
import type { VipSettings } from '@protocol/vip'
import { call } from '@/core/calls/call'
import { payment } from '@/core/calls/payOnce'

export const getVipLevels = () => call('GET /vip/levels')

export const getMyVip = () => call('GET /vip/me')

export const buyVip = (level: number) => call('POST /vip/buy', {}, { level }, payment)

export const giftVip = (level: number, recipientId: string) =>
  call('POST /vip/gift', {}, { level, recipientId }, payment)

/** Takes what changes, gives all switches. */
export const updateVipSettings = (patch: VipSettings) => call('PUT /vip/settings', {}, patch)
