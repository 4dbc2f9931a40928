/*
 * Makes up posts for bots and the operator's controls. The caller may fix the kind, the number of
 * photos and the words; the rest is drawn by chance. The post is only built and returned here, so
 * the caller has to publish or store it.
 */
import { randomUUID } from 'node:crypto'
import { photoUrl } from '../album/sampleAlbums'
import { places } from '../art/photos/places'
import type { Db } from '../core/db'
import { shortName } from '../core/shortName'
import { anyOf } from '../room/guests'
import { filmNames, sampleFilm } from './films'
import { makePost, type StoredPost } from './posts'

const thoughts = [
  'Az önce aklıma geldi 💭',
  'Bugün günlerden ne?',
  'Kim geliyor? #müzik #oyun',
  'Odada buluşalım 🎤',
  'Heute ist ein guter Tag ☀️',
  'Çayı koydum, bekliyorum ☕',
]

export const kinds = ['text', 'photos', ...filmNames, 'both'] as const
export type Kind = (typeof kinds)[number]

/** The author in as many places. Photos alone say enough. */
function photosOf(name: string, count: number) {
  const all = Object.keys(places)
  // Starts at a random place and goes on in order, so that no place repeats before all have had
  // their turn. With 5 places and a start at 3, three photos use 3, 4 and 0.
  const from = Math.floor(Math.random() * all.length)
  // The second time around nobody is there.
  return Array.from({ length: count }, (_, i) => {
    const place = all[(from + i) % all.length] ?? ''
    return { url: photoUrl(i < all.length ? `${place}_${name}` : place) }
  })
}

type Wanted = { kind?: Kind; photos?: number; words?: string }

/** Something that somebody might write. */
export function invent(db: Db, authorId: string, at: number, wanted: Wanted = {}): StoredPost {
  // Text stands in the list twice, so that photos are the rarer case.
  const { kind = anyOf(['text', 'text', 'photos'] as const), photos = 1, words } = wanted
  const author = db.people.get(authorId)
  const hasPhotos = kind === 'photos' || kind === 'both'
  // Both takes any film, a film's own name takes that one, and text or photos match none and leave
  // the post without a video.
  const film = kind === 'both' ? anyOf(filmNames) : filmNames.find((name) => name === kind)
  return makePost({
    _id: randomUUID(),
    authorId,
    at,
    content: words || anyOf(thoughts),
    images: author && hasPhotos ? photosOf(shortName(author), photos) : [],
    videos: film ? [sampleFilm(film)] : [],
  })
}
