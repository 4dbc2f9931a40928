import { CommonActions, createNavigationContainerRef } from '@react-navigation/native'
import type { RouteArgs, RouteName, RouteParams } from './routes'

/** Ready only while the stack stands: not during the splash, nor behind a maintenance page. */
export const navigationRef = createNavigationContainerRef<RouteParams>()

/** Opens a page, from anywhere. Does nothing before the navigator is ready. */
export function go<Name extends RouteName>(route: Name, ...[params]: RouteArgs<Name>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(route, params))
}

/** Makes this page the only one. */
export function resetTo<Name extends RouteName>(route: Name, ...[params]: RouteArgs<Name>): void {
  if (!navigationRef.isReady()) return
  navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }))
}
