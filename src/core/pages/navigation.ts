import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { fieldsOf } from '../records'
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

/** Takes away the page with this key, whatever lies above it by then. One that has gone, or has nothing below it, stays as it is. */
export function closePage(key: string): void {
  const stack = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  const place = stack?.routes.findIndex((route) => route.key === key) ?? -1
  if (place > 0) navigationRef.dispatch({ ...StackActions.pop(), source: key, target: stack?.key })
}

/** Pages of which several may lie above each other, and the parameter by which they differ: whose each is, most times. */
const personalPages: Partial<Record<RouteName, string>> = {
  UserProfile: 'userId',
  Relationship: 'userId',
  Guardian: 'userId',
  IntimateSpace: 'userId',
  ChatDetail: 'userId',
  FamilyProfile: 'familyId',
  // The shop, and what somebody has of it.
  Mall: 'inventoryOnly',
  SupportStaffChat: 'sessionId',
}

/**
 * People lead to people, and back leads through all of them, to whatever was begun there. Left alone, the next one's
 * page would take the place of this one.
 */
export function isOfSomebodyElse(route: RouteName, params: object | undefined): boolean {
  const name = personalPages[route]
  const top = navigationRef.getCurrentRoute() as { name: string; params?: object } | undefined
  return name !== undefined && top?.name === route && fieldsOf(top.params)[name] !== fieldsOf(params)[name]
}

/** The key of the page above all others. */
export const frontPage = (): string | undefined => pages().at(-1)?.key

/** Whether others lie above the page with this key. */
export const isBelow = (key: string | undefined): boolean =>
  pages()
    .slice(0, -1)
    .some((page) => page.key === key)

const pages = () => (navigationRef.isReady() && navigationRef.getRootState()?.routes) || []

/** Makes this page the only one. */
export function resetTo<Name extends RouteName>(route: Name, ...[params]: RouteArgs<Name>): void {
  if (!navigationRef.isReady()) return
  navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name: route, params }] }))
}
