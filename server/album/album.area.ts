/*
 * Keeps the photos on people's profiles and serves the calls that show, add, remove and reorder
 * them. Reading takes any person's id, while the other calls change only the album of the user who
 * sends them. Each change builds a new list and passes it to keep, which numbers the photos afresh
 * and stores them.
 */
import { randomUUID } from 'node:crypto'
import type { AlbumPhoto } from '@protocol/album'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { onDeletion } from '../people/deletePerson'
import { sampleAlbums } from './sampleAlbums'

const MOST = 9
const MAX_BYTES = 5 * 1024 * 1024

declare module '../core/db' {
  interface Db {
    /** The photos on people's profiles, in their order. */
    albums: Map<string, AlbumPhoto[]>
  }
}

function refuseFile({ content }: SentFile): void {
  // Exactly 5,242,880 bytes still pass. The type is then read from the content, so a file's name
  // doesn't help it through.
  if (content.length > MAX_BYTES) refuse('FILE_TOO_LARGE', 'Photos have at most 5 MB.', 413)
  const isPhoto = ['image/jpeg', 'image/png'].includes(mediaTypeOf(content) ?? '')
  if (!isPhoto) refuse('WRONG_FILE_TYPE', 'Only JPG and PNG images are allowed.')
}

export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('albums', sampleAlbums)
  onDeletion(service, ({ _id }) => void db.albums.delete(_id))

  const albumOf = (userId: string) => db.albums.get(userId) ?? []
  function keep(userId: string, photos: AlbumPhoto[]) {
    // Makes each order equal to the index, so there are no gaps: after the second of three photos
    // goes, 0 and 2 become 0 and 1.
    const album = photos.map((photo, order) => ({ ...photo, order }))
    db.albums.set(userId, album)
    return { album }
  }
  const refuseMore = (userId: string) =>
    albumOf(userId).length >= MOST && refuse('ALBUM_FULL', `An album holds ${MOST} photos.`)

  route('GET /auth/profile/album/:userId', ({ params }) => ({ album: albumOf(params.userId) }))

  route('POST /auth/profile/album', async ({ user, files }) => {
    refuseMore(user._id)
    if (files.photo) refuseFile(files.photo)
    const url = await saveFile(files.photo, ['image'])
    // Another one may have arrived meanwhile.
    refuseMore(user._id)
    // No await lies between the second check and this line, so no other upload can slip in. The
    // order given here is only a filler that keep overwrites.
    return keep(user._id, [...albumOf(user._id), { _id: randomUUID(), url, order: MOST }])
  })

  route('DELETE /auth/profile/album/:photoId', ({ user, params }) => {
    const photos = albumOf(user._id)
    const rest = photos.filter(({ _id }) => _id !== params.photoId)
    if (rest.length === photos.length) refuse('PHOTO_NOT_FOUND', 'This photo is no longer there.', 404)
    return keep(user._id, rest)
  })

  route('PUT /auth/profile/album/reorder', ({ user, body }) => {
    const photos = albumOf(user._id)
    const places = new Map(body.order.map(({ id, order }) => [id, order]))
    // Equal lengths alone would let [a, a] pass for an album of a and b; the map then holds only
    // a, and the search for b fails.
    const isWhole = body.order.length === photos.length && photos.every(({ _id }) => places.has(_id))
    if (!isWhole) refuse('VALIDATION_ERROR', 'The order must name each photo of the album once.')
    const placeOf = ({ _id }: AlbumPhoto) => places.get(_id) ?? 0
    return keep(
      user._id,
      photos.toSorted((one, other) => placeOf(one) - placeOf(other)),
    )
  })
}
