import { ApiError } from '@protocol/apiError'
import type { RouteBody, RouteData, RouteName, RouteParams } from '@protocol/routes'
import { type ApiRequest, type SendOptions, send } from './apiClient'
import { shareGet } from './sharedGets'

export type CallOptions = SendOptions & {
  /** By which the server knows a request again: for `payOnce`. */
  key?: string
  /** For servers that want the key beside the other fields. */
  keyIn?: 'header' | 'body'
}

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
  const [params = {}, body, { key, keyIn, ...options } = {}] = args
  const request = { ...address(route, params), body, ...options }
  return (await send(key ? withKey(request, key, keyIn) : request)) as RouteData<K>
}

/** A GET that several widgets ask for at once: within `ttlMs` they share one request. */
export function getShared<K extends RouteName & `GET ${string}`>(
  route: K,
  params?: RouteParams<K>,
  ttlMs = 2000,
): Promise<RouteData<K>> {
  return shareGet(JSON.stringify([route, params]), ttlMs, () => call(route, ...([params] as unknown as CallArgs<K>)))
}

/** Where a route with these parameters leads. */
export function address(route: string, params: object): Pick<ApiRequest, 'method' | 'path' | 'query'> {
  const [method = '', pattern = ''] = route.split(' ')
  const query: Record<string, unknown> = { ...params }
  const path = pattern.replace(/:(\w+)/g, (_, name: string) => {
    const value = String(query[name])
    delete query[name]
    // These would lead to another path, and no encoding prevents it.
    if (/^\.{0,2}$/.test(value)) throw new ApiError('refused', '')
    return encodeURIComponent(value)
  })
  return { method: method.toLowerCase(), path, query }
}

const withKey = (request: ApiRequest, key: string, place: CallOptions['keyIn']): ApiRequest =>
  place === 'body'
    ? { ...request, body: { ...(request.body as object), idempotencyKey: key } }
    : { ...request, headers: { 'Idempotency-Key': key } }
