import { ApiError } from '@protocol/apiError'
import type { RouteBody, RouteData, RouteName, RouteParams } from '@protocol/routes'
import { type ApiRequest, type SendOptions, send } from './apiClient'
import { sendOnce } from './requestKeys'
import { sessionNumber } from './session'
import { shareGet } from './sharedGets'

export type CallOptions = SendOptions & {
  /** A repeat after a lost answer carries the same request key, in this place, so nothing is done twice. */
  once?: 'header' | 'body'
  /** Part of what `once` goes by: after it has changed, the same request is no repeat any more. */
  since?: number
  /** In the header, for callers that keep the key of a repeat themselves. */
  key?: string
  /** For servers that want such keys in a form of their own. */
  makeKey?: () => string
}

/** For all that changes something: sent again after a lost answer, it arrives once. */
export const once = { once: 'header' } as const

export type CallArgs<K extends RouteName> =
  RouteBody<K> extends undefined
    ? Record<never, never> extends RouteParams<K>
      ? [params?: RouteParams<K>, body?: undefined, options?: CallOptions]
      : [params: RouteParams<K>, body?: undefined, options?: CallOptions]
    : [params: RouteParams<K>, body: RouteBody<K>, options?: CallOptions]

/**
 * One REST call: fills in the path, adds what the server wants to know, gives the answer's `data`.
 * Parameters that the path does not name become the query. Throws `ApiError`, nothing else.
 */
export async function call<K extends RouteName>(route: K, ...args: CallArgs<K>): Promise<RouteData<K>> {
  const [params = {}, body, { once, since, key: ownKey, makeKey, ...options } = {}] = args
  const request = { ...address(route, params, options.fallback), body, ...options }
  if (!once) return (await send(ownKey ? withKey(request, ownKey, 'header') : request)) as RouteData<K>

  const sendWith = (key: string) => send(withKey(request, key, once))
  return (await sendOnce(wishOf(route, params, body, since), sendWith, makeKey)) as RouteData<K>
}

/** A GET that several widgets ask for at once: within `ttlMs` they share one request. */
export function getShared<K extends RouteName & `GET ${string}`>(
  route: K,
  params?: RouteParams<K>,
  ttlMs = 2000,
): Promise<RouteData<K>> {
  return shareGet(JSON.stringify([route, params]), ttlMs, () => call(route, ...([params] as unknown as CallArgs<K>)))
}

/** What somebody wants of the server. Two equal ones are the same wish, or a repeated one. */
export const wishOf = (...wish: unknown[]): string => JSON.stringify([sessionNumber(), ...wish])

/** Where a route with these parameters leads. */
export function address(
  route: string,
  params: object,
  fallback?: string,
): Pick<ApiRequest, 'method' | 'path' | 'query'> {
  const [method = '', pattern = ''] = route.split(' ')
  const query: Record<string, unknown> = { ...params }
  const path = pattern.replace(/:(\w+)/g, (_, name: string) => {
    const value = String(query[name])
    delete query[name]
    // These would lead to another path, and no encoding prevents it.
    if (/^\.{0,2}$/.test(value)) throw new ApiError('refused', fallback ?? '')
    return encodeURIComponent(value)
  })
  return { method: method.toLowerCase(), path, query }
}

const withKey = (request: ApiRequest, key: string, place: 'header' | 'body'): ApiRequest =>
  place === 'header'
    ? { ...request, headers: { 'Idempotency-Key': key } }
    : { ...request, body: { ...(request.body as object), idempotencyKey: key } }
