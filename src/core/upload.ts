import { ApiError } from '@protocol/apiError'
import type { RouteData, RouteName, RouteParams } from '@protocol/routes'
import { formFile } from '@/platform/formFile'
import type { PickedFile } from '@/platform/pickMedia.types'
import { type ApiRequest, type SendOptions, send } from './apiClient'
import { address, wishOf } from './call'
import { API_TIMEOUT } from './config'
import { sendOnce } from './requestKeys'

export type UploadOptions = Omit<SendOptions, 'bare'> & {
  /** As with `call`. A form has its key in the header alone. */
  once?: 'header'
  /** A request key of the caller's own, for a wish that outlives the app. */
  key?: string
  /** How long nothing may move. A slow line takes as long as it takes. */
  timeoutMs?: number
}

type FileOf = Pick<PickedFile, 'uri' | 'name' | 'type'> & Partial<PickedFile>
/** Several files go out as parts of the same name. */
export type UploadFields = Record<string, string | FileOf | readonly FileOf[] | undefined>

/** Sends a form with files, its fields in the given order. Like `call` in everything else. */
export async function upload<K extends RouteName>(
  route: K,
  params: RouteParams<K>,
  fields: UploadFields,
  { once, key, ...options }: UploadOptions = {},
): Promise<RouteData<K>> {
  const { fallback = '' } = options
  const body = await toForm(fields).catch(() => {
    throw new ApiError('refused', fallback)
  })
  const sendWith = (requestKey?: string) =>
    sendPatiently({
      ...address(route, params, fallback),
      body,
      ...options,
      // The transport completes it with the boundary, which only it knows.
      headers: { 'Content-Type': 'multipart/form-data', ...(requestKey && { 'Idempotency-Key': requestKey }) },
    })
  return (await (once
    ? sendOnce(wishOf(route, params, wishedFields(fields)), sendWith)
    : sendWith(key))) as RouteData<K>
}

/** The same photo, chosen once more, has another address, and on some phones another name. It is known by its measures. */
const wishedFields = (fields: UploadFields) =>
  Object.entries(fields).map(([field, value]) =>
    typeof value === 'object'
      ? [field, ([value].flat() as FileOf[]).map((file) => ('size' in file ? { ...file, uri: '', name: '' } : file))]
      : [field, value],
  )

/** The time limit begins anew with each part that has gone out. */
async function sendPatiently({ timeoutMs = API_TIMEOUT, signal, onProgress, ...request }: ApiRequest) {
  const stop = new AbortController()
  let isTimeUp = false
  const giveUp = () => stop.abort()
  const endLater = () =>
    setTimeout(() => {
      isTimeUp = true
      giveUp()
    }, timeoutMs)
  let timer = endLater()
  signal?.addEventListener('abort', giveUp)
  if (signal?.aborted) giveUp()
  try {
    return await send({
      ...request,
      timeoutMs: 0,
      signal: stop.signal,
      onProgress(share) {
        clearTimeout(timer)
        timer = endLater()
        onProgress?.(share)
      },
    })
  } catch (error) {
    // Of a caller who gave up nobody is told, of this they must be.
    throw isTimeUp ? new ApiError('timeout', request.fallback ?? '', { code: 'YV-N01' }) : error
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', giveUp)
  }
}

async function toForm(fields: UploadFields): Promise<FormData> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    if (typeof value === 'string') form.append(name, value)
    else if (value) for (const file of [value].flat() as FileOf[]) form.append(name, await formFile(file))
  }
  return form
}
