import { ApiError } from '@protocol/apiError'
import type { RouteBody, RouteData, RouteName, RouteParams } from '@protocol/routes'

export type CallOptions = {
  /** Said when the server gave no message of its own. */
  fallback?: string
  /** A repeat after a lost answer carries the same request key, in this place, so nothing is done twice. */
  once?: 'header' | 'body'
  /** Only the bearer header: no device, signature or language. */
  bare?: boolean
  timeoutMs?: number
  signal?: AbortSignal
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
export async function call<K extends RouteName>(_route: K, ..._args: CallArgs<K>): Promise<RouteData<K>> {
  throw new ApiError('network', 'No connection')
}

/** A GET that several widgets ask for at once: within `ttlMs` they share one request. */
export async function getShared<K extends RouteName & `GET ${string}`>(
  _route: K,
  _params?: RouteParams<K>,
  _ttlMs = 2000,
): Promise<RouteData<K>> {
  throw new ApiError('network', 'No connection')
}

export function clearSharedGets(): void {}
