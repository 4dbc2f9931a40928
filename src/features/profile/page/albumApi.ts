import type { AlbumPhoto } from '@protocol/album'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { recordsIn } from '@/core/records'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'

type Answer = { album?: AlbumPhoto[] } | undefined

/** The whole album in its order, whatever order it came in. */
const photosOf = (answer: Answer): AlbumPhoto[] =>
  recordsIn(answer?.album)
    .filter(({ url }) => url)
    .sort((one, other) => one.order - other.order)

export const getUserAlbum = async (userId: string) =>
  photosOf(await call('GET /auth/profile/album/:userId', { userId }))

export const addAlbumPhoto = async (photo: PickedFile) =>
  photosOf(await upload('POST /auth/profile/album', {}, { photo }, { timeoutMs: 30_000 }))

export const deleteAlbumPhoto = async (photoId: string) =>
  photosOf(await call('DELETE /auth/profile/album/:photoId', { photoId }))

/** All photos in their new order. */
export const reorderAlbum = async (photos: readonly AlbumPhoto[]) =>
  photosOf(
    await call('PUT /auth/profile/album/reorder', {}, { order: photos.map(({ _id }, order) => ({ id: _id, order })) }),
  )

/** Loaded once for each visit: pages ask for it beside the profile, and the cover finds it there. */
export const albumQuery = (userId: string) => ({
  queryKey: ['album', userId],
  queryFn: () => getUserAlbum(userId),
  staleTime: Number.POSITIVE_INFINITY,
  enabled: userId !== '',
})
