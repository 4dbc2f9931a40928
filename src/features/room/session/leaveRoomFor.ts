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
  const isShown = isRoomActive && !isMinimized
  if (isShown) minimizeRoom()
  const isFromRoom = isShown || leadsToRoom(route)
  go(route, ...(isFromRoom ? ([{ ...args[0], _fromRoom: true }] as unknown as RouteArgs<Name>) : args))
}

/** The page is open already, as after a double tap: it takes the new parameters in place of its own. */
function leadsToRoom(route: RouteName): boolean {
  const { name, params } = navigationRef.getCurrentRoute() ?? {}
  return name === route && (params as { _fromRoom?: boolean } | undefined)?._fromRoom === true
}
