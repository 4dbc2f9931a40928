import { ApiError } from '@protocol/apiError'
import type { RouteData, RouteName, RouteParams } from '@protocol/routes'
import { formFile } from '@/platform/formFile'
import type { PickedFile } from '@/platform/pickMedia.types'
import { type SendOptions, send } from './apiClient'
import { address, wishOf } from './call'
import { sendOnce } from './requestKeys'

export type UploadOptions = Omit<SendOptions, 'bare'> & {
  /** As with `call`. A form has its key in the header alone. */
  once?: 'header'
}

export type UploadFields = Record<string, string | Pick<PickedFile, 'uri' | 'name' | 'type'>>

/** Sends a form with files, its fields in the given order. Like `call` in everything else. */
export async function upload<K extends RouteName>(
  route: K,
  params: RouteParams<K>,
  fields: UploadFields,
  { once, ...options }: UploadOptions = {},
): Promise<RouteData<K>> {
  const { fallback = '' } = options
  const body = await toForm(fields).catch(() => {
    throw new ApiError('refused', fallback)
  })
  // The transport completes it with the boundary, which only it knows.
  const headers = { 'Content-Type': 'multipart/form-data' }
  const request = { ...address(route, params, fallback), body, ...options }
  if (!once) return (await send({ ...request, headers })) as RouteData<K>

  const sendWith = (key: string) => send({ ...request, headers: { ...headers, 'Idempotency-Key': key } })
  return (await sendOnce(wishOf(route, params, fields), sendWith)) as RouteData<K>
}

async function toForm(fields: UploadFields): Promise<FormData> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    form.append(name, typeof value === 'string' ? value : await formFile(value))
  }
  return form
}
