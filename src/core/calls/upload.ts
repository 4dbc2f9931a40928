import { ApiError } from '@protocol/apiError'
import type { RouteData, RouteName, RouteParams } from '@protocol/routes'
import { formFile } from '@/platform/pictures/formFile'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { type SendOptions, send } from './apiClient'
import { address } from './call'

export type UploadOptions = Omit<SendOptions, 'bare'> & {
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
  { onProgress = () => {}, ...options }: UploadOptions = {},
): Promise<RouteData<K>> {
  const body = await toForm(fields).catch(() => {
    throw new ApiError('refused', '')
  })
  return (await send({
    ...address(route, params),
    body,
    ...options,
    // A slow line takes as long as it takes: where something moves, time begins anew.
    onProgress,
    // The transport completes it with the boundary, which only it knows.
    headers: { 'Content-Type': 'multipart/form-data' },
  })) as RouteData<K>
}

async function toForm(fields: UploadFields): Promise<FormData> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    if (typeof value === 'string') form.append(name, value)
    else if (value) for (const file of [value].flat() as FileOf[]) form.append(name, await formFile(named(file)))
  }
  return form
}

/** Some phones give a photo no name. Without one, servers take its field for left empty: then it has that of its copy. */
const named = (file: FileOf): FileOf => ({
  ...file,
  name: file.name || file.uri.slice(file.uri.lastIndexOf('/') + 1),
})
