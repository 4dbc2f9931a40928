import type { AlbumPhoto } from '@protocol/album'
import { ApiError } from '@protocol/apiError'
import { inTurn } from '@/core/inTurn'
import { queryClient } from '@/core/queryClient'
import { sessionNumber } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { addAlbumPhoto, albumQuery, deleteAlbumPhoto, reorderAlbum } from '../page/albumApi'
import { inOrder, moved } from './albumOrder'

/** As the photos were dragged, until the server has them so. Ids are unique: to other albums it says nothing. */
let wanted: readonly string[] = []

const keyOf = (userId: string) => albumQuery(userId).queryKey

/** What is on show, here and on the profile. */
const photosOf = (userId: string) => queryClient.getQueryData<AlbumPhoto[]>(keyOf(userId)) ?? []

function show(userId: string, photos: readonly AlbumPhoto[]): void {
  const queryKey = keyOf(userId)
  // An answer on its way may be older.
  void queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData(queryKey, inOrder(photos, wanted))
}

/** One request after another: each answers with the whole album, and an order has to name all that is in it. */
async function change(userId: string, send: () => Promise<AlbumPhoto[]>, undo?: () => void): Promise<void> {
  const session = sessionNumber()
  try {
    const album = await inTurn(`album ${userId}`, async () => {
      if (session !== sessionNumber()) throw new ApiError('abandoned', '')
      return whileSignedIn(send)
    })
    show(userId, album)
  } catch (error) {
    undo?.()
    // Only the answer may be lost, or another device has changed the album.
    void queryClient.invalidateQueries({ queryKey: keyOf(userId) })
    throw error
  }
}

export const addPhoto = (userId: string, photo: PickedFile) => change(userId, () => addAlbumPhoto(photo))

export const removePhoto = (userId: string, photoId: string) =>
  change(userId, async () => {
    const photos = photosOf(userId)
    // Whoever has asked twice wants it gone, and it is.
    return photos.some(({ _id }) => _id === photoId) ? deleteAlbumPhoto(photoId) : photos
  })

/** Shows at once. What can't be kept goes back. */
export async function movePhoto(userId: string, from: number, to: number): Promise<void> {
  const before = photosOf(userId).map(({ _id }) => _id)
  const order = moved(before, from, to)
  wanted = order
  show(userId, photosOf(userId))

  const giveBack = () => {
    // A later drag stands: it brings the whole order.
    if (wanted !== order) return
    wanted = before
    show(userId, photosOf(userId))
    wanted = []
  }
  await change(userId, () => reorderAlbum(photosOf(userId)), giveBack)
  if (wanted === order) wanted = []
}
