import { go, navigationRef } from '@/core/navigation'
import type { RouteArgs, RouteName } from '@/core/routes'
import { minimizeRoom, useRoomVisit } from './roomVisit'

/**
 * Opens a page from anywhere: a room on show, which would cover it, becomes a bubble first.
 * Pages with `useRestoreRoomOnBack` bring it back.
 */
export function leaveRoomFor<Name extends RouteName>(route: Name, ...args: RouteArgs<Name>): void {
  // Then nothing would open, and the room would be gone for nothing.
  if (!navigationRef.isReady()) return

  const { isRoomActive, isMinimized } = useRoomVisit.getState()
  if (isRoomActive && !isMinimized) {
    minimizeRoom()
    go(route, ...([{ ...args[0], _fromRoom: true }] as unknown as RouteArgs<Name>))
  } else {
    go(route, ...args)
  }
}
