import { plainText } from '@/ui/text/plainText'
import type { PlaylistTrack } from './playlist'

/** Between two marks, or the blanks that were typed would be lost. */
const plain = (text: string) => plainText(`|${text}|`).slice(1, -1)

/** Those with these words in their title. All of them while nothing but blanks was typed. */
export function searchTracks(tracks: readonly PlaylistTrack[], query: string): readonly PlaylistTrack[] {
  if (!query.trim()) return tracks
  const wanted = plain(query)
  return tracks.filter(({ title }) => plain(title).includes(wanted))
}
