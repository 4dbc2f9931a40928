import type { StoredMessage } from './conversations'

/** What somebody sends who is only simulated. */
export type SentFile = Required<Pick<StoredMessage, 'kind' | 'content' | 'media'>>

const places = ['beach', 'cafe', 'stage', 'roof', 'snow', 'fire', 'studio', 'party', 'garden']

/** A photo, a clip and a video in turn. */
export function someFile(i: number, one: string, other: string): SentFile {
  const round = Math.floor(i / 3)
  const who = [one, other, `${one}_${other}`, `${other}_${one}`][round % 4] ?? one
  return [photoOf(who, round, round % 2 === 1), clipOf(one, 3 + (round % 10)), film][i % 3] ?? film
}

/** `who` is a short name such as "can"; the photo shows them. */
export const photoOf = (who: string, number: number, isTall = false): SentFile => {
  const [kind, name] = [isTall ? 'tall' : 'photo', `${places[number % places.length]}_${who}`]
  const media = { compressedUrl: `/art/${kind}/${name}.webp`, thumbnailUrl: `/art/small/${kind}-${name}.webp` }
  return { kind: 'image', content: 'Image', media }
}

export const clipOf = (who: string, duration: number): SentFile => ({
  kind: 'voice',
  content: 'Voice message',
  media: { compressedUrl: `/art/clip/${who}-${duration}.wav`, duration },
})

export const film: SentFile = {
  kind: 'video',
  content: 'Video message',
  media: { originalUrl: '/art/films/song.mp4', duration: 8 },
}
