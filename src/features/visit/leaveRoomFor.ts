import { go, isOfSomebodyElse, navigationRef } from '@/core/pages/navigation'
import type { RouteArgs, RouteName } from '@/core/pages/routes'
import { minimizeRoom, stayHere, useRoomVisit } from './roomVisit'
import { leadsToRoom } from './useRestoreRoomOnBack'

/**
 * Opens a page from anywhere: a room on show, which would cover it, becomes a bubble first.
 * Every way back from the page brings it back.
 */
export function leaveRoomFor<Name extends RouteName>(route: Name, ...args: RouteArgs<Name>): void {
  // Then nothing would open, and the room would be gone for nothing.
  if (!navigationRef.isReady()) return

  const isFromRoom = uncoverPages() || isOpenFromRoom(route, args[0])
  const { awayNumber: _fromRoom } = useRoomVisit.getState()
  go(route, ...(isFromRoom ? ([{ ...args[0], _fromRoom }] as unknown as RouteArgs<Name>) : args))
}

/** A room on show becomes a bubble. False: there was none. */
export function uncoverPages(): boolean {
  const { isRoomActive, isMinimized } = useRoomVisit.getState()
  const isShown = isRoomActive && !isMinimized
  if (isShown) minimizeRoom()
  // The next room would open above the page.
  else stayHere()
  return isShown
}

/** The page is open already, as after a double tap: it takes the new parameters in place of its own. */
function isOpenFromRoom(route: RouteName, next: object | undefined): boolean {
  const { name, params } = navigationRef.getCurrentRoute() ?? {}
  // Somebody else gets a page of their own, from which back leads to this one.
  return name === route && !isOfSomebodyElse(route, next) && leadsToRoom(params)
}
