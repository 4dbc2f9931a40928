import { ApiError } from '@protocol/apiError'
import type { RouteData, RouteName, RouteParams } from '@protocol/routes'
import type { PickedFile } from '@/platform/pickMedia.types'

export type UploadOptions = {
  fallback?: string
  timeoutMs?: number
  onProgress?: (share: number) => void
  signal?: AbortSignal
}

/** Sends a form with files, its fields in the given order. Like `call` in everything else. */
export async function upload<K extends RouteName>(
  _route: K,
  _params: RouteParams<K>,
  _fields: Record<string, string | PickedFile>,
  _options: UploadOptions = {},
): Promise<RouteData<K>> {
  throw new ApiError('network', '')
}
