import type { SessionUser } from '@protocol/auth'
import type { MallItemType, StoreItem } from '@protocol/mall'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { lookIn, type Owned, owned } from './holdings'

type Look = Partial<StoreItem>

/** What a worn thing changes on its owner; without a look, what taking it off does. */
export const worn: Partial<Record<MallItemType, (look: Look) => Partial<SessionUser>>> = {
  frame: (look) => ({ equippedFrameUrl: look.animationUrl || look.imageUrl || null }),
  car: (look) => ({ equippedCarUrl: look.imageUrl || null, equippedCarAnimationUrl: look.animationUrl || null }),
  micwave: (look) => ({ equippedMicWaveUrl: look.animationUrl || look.imageUrl || null }),
  nickname: (look) => ({ equippedNickEffect: look.nickEffect }),
  // Rooms look into the inventory.
  bubble: () => ({}),
}

const changes = createHook<SessionUser>()

/** `onWear(service, listener)`: whoever now wears something else. */
export const onWear = changes.on

/** The one way to put something on, or with no copy to take off what is worn of a type. Rooms see it at once. */
export function wear(service: Service, userId: string, type: MallItemType, copy?: Owned): void {
  const { db } = service
  const user = db.people.get(userId)
  const changeOn = worn[type] ?? refuse('NOT_WEARABLE', 'This cannot be worn.')
  if (!user) return
  for (const other of owned(db, userId)) if (other.type === type) other.isEquipped = other === copy
  Object.assign(user, changeOn(copy ? lookIn(copy) : {}))
  changes.tell(service, user)
}
