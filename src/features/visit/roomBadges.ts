import type { ComponentType } from 'react'
import { create } from 'zustand'
import { withPart } from '@/core/withPart'

type RoomBadge = {
  id: string
  /** Lower ones come first. */
  order: number
  /** Draws nothing while there is nothing to say. */
  Component: ComponentType
}

export const useRoomBadges = create<readonly RoomBadge[]>(() => [])

/** What areas add to the line of badges below the room's name, each in its own `NAME.room.tsx`. */
export const roomBadges = {
  add(badge: RoomBadge): void {
    useRoomBadges.setState((badges) => withPart(badges, badge), true)
  },
}
