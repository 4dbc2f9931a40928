import type { VipSettings } from '@protocol/vip'
import { call } from '@/core/call'

const paid = { once: 'header' } as const

export const getVipLevels = () => call('GET /vip/levels')

export const getMyVip = () => call('GET /vip/me')

export const buyVip = (level: number) => call('POST /vip/buy', {}, { level }, paid)

export const giftVip = (level: number, recipientId: string) => call('POST /vip/gift', {}, { level, recipientId }, paid)

/** Takes what changes, gives all switches. */
export const updateVipSettings = (patch: VipSettings) => call('PUT /vip/settings', {}, patch)
