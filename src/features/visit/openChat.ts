import type { RouteParams } from '@/core/pages/routes'
import type { Person } from '@/features/people/toPerson'
import { leaveRoomFor } from './leaveRoomFor'

type Extra = Partial<Pick<RouteParams['ChatDetail'], 'conversationId' | 'openGiftPanel'>>

/** The messages with somebody, whose name and picture show at once. */
export function openChat({ id, name, avatar, frame, vip, online }: Person, extra: Extra = {}): void {
  leaveRoomFor('ChatDetail', {
    userId: id,
    userName: name,
    userAvatar: avatar ?? undefined,
    equippedFrameUrl: frame,
    userVipLevel: vip,
    isOnline: online,
    ...extra,
  })
}
