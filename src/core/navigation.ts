import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import type { RouteArgs, RouteName, RouteParams } from './routes'

/** Ready only while the stack stands: not during the splash, nor behind a maintenance page. */
export const navigationRef = createNavigationContainerRef<RouteParams>()

/** Opens a page, from anywhere. Does nothing before the navigator is ready. */
export function go<Name extends RouteName>(route: Name, ...[params]: RouteArgs<Name>): void {
  if (!navigationRef.isReady()) return
  const opens = isOfSomebodyElse(route, params)
    ? StackActions.push(route, params)
    : CommonActions.navigate(route, params)
  navigationRef.dispatch(opens)
}

/** Back to that page with what is new for it, if it lies below; otherwise it opens. */
export function returnTo<Name extends RouteName>(route: Name, params?: Partial<RouteParams[Name]>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(route, params, { merge: true, pop: true }))
}

/** Takes the place of the page on show, or of the one with this key: back doesn't lead there any more. */
export function replacePage<Name extends RouteName>(route: Name, params: RouteParams[Name], key?: string): void {
  if (!navigationRef.isReady()) return
  const replaces = { ...StackActions.replace(route, params), source: key, target: navigationRef.getRootState()?.key }
  navigationRef.dispatch(replaces)
}

const pagesOfPeople: readonly RouteName[] = ['UserProfile', 'Relationship', 'Guardian', 'IntimateSpace']

/** People lead to people, and back leads through all of them. Left alone, the next profile would take the place of this one. */
function isOfSomebodyElse(route: RouteName, params: object | undefined): boolean {
  if (!pagesOfPeople.includes(route)) return false
  const top = navigationRef.getCurrentRoute() as { name: string; params?: object } | undefined
  return top?.name === route && userIdIn(top.params) !== userIdIn(params)
}

const userIdIn = (params: object | undefined) => (params as Partial<RouteParams['UserProfile']> | undefined)?.userId

/** Makes this page the only one. */
export function resetTo<Name extends RouteName>(route: Name, ...[params]: RouteArgs<Name>): void {
  if (!navigationRef.isReady()) return
  navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }))
}
