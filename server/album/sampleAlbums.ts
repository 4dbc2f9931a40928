/*
 * Builds the albums that the sample people start with. A photo's name gives both its id and its
 * address, and its place in the list gives its order.
 */
import type { AlbumPhoto } from '@protocol/album'
import { idOf } from '../people/samplePeople'

/** By person: where they were, and with whom. */
const taken: Record<string, readonly string[]> = {
  ayse: ['stage_ayse', 'beach_ayse', 'cafe_ayse_zeynep', 'roof_ayse', 'studio_ayse_can'],
  can: [
    'beach_can',
    'cafe_can',
    'stage_can_ayse',
    'roof_can_burak',
    'snow_can',
    'fire_can_mert',
    'studio_can',
    'party_can_deniz',
    'garden_can',
  ],
  zeynep: ['roof_zeynep'],
  deniz: ['studio_deniz', 'party_deniz_selin'],
  leyla: ['garden_leyla', 'beach_leyla'],
}

export const photoUrl = (name: string) => `/art/photo/${name}.webp`

/**
 * A function rather than a constant, so each call gets a map and lists of its own.
 */
export const sampleAlbums = (): Map<string, AlbumPhoto[]> =>
  new Map(
    Object.entries(taken).map(([name, photos]) => [
      idOf(name),
      photos.map((photo, order) => ({ _id: idOf(`photo ${photo}`), url: photoUrl(photo), order })),
    ]),
  )
