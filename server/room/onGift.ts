import type { SessionUser } from '@protocol/auth'
import { createHook } from '../core/hook'
import type { Room } from './rooms'

/** What somebody got in a room. The diamonds are what it added to the room's own. */
type GiftInRoom = { room: Room; from: SessionUser; to: SessionUser; diamonds: number }

const { on, tell } = createHook<GiftInRoom>()

/** `onGift(service, listener)`: once for each who gets something. */
export const onGift = on
export const tellOfGift = tell

/** Whatever somebody got, in a room or a conversation, what it cost and what it brought them. */
const presents = createHook<{ from: SessionUser; to: SessionUser; coins: number; diamonds: number }>()

export const onPresent = presents.on
export const tellOfPresent = presents.tell
