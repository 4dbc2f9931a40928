import type { RepeatMode } from './musicPlayer'
import type { PlaylistTrack } from './playlist'

type Tracks = readonly PlaylistTrack[]

/**
 * Where the last song stands in the list. One that was deleted has left a gap (`isGone`) before the song that stood
 * behind it. Null: it never was in the list.
 */
export type Place = { index: number; isGone: boolean } | null

export function placeOf(tracks: Tracks, id: string): Place {
  const index = tracks.findIndex((track) => track.id === id)
  return index < 0 ? null : { index, isGone: false }
}

/** The same place after the list has changed. */
export function movedPlace(place: Place, before: Tracks, after: Tracks): Place {
  if (!place) return null
  const song = place.isGone ? undefined : before[place.index]
  const found = song ? placeOf(after, song.id) : null
  if (found) return found
  const behind = new Set(before.slice(place.index).map(({ id }) => id))
  const index = after.findIndex(({ id }) => behind.has(id))
  return { index: index < 0 ? after.length : index, isGone: true }
}

/** Null without any song. `random` lies between 0 and 1, as for `Math.random`. */
export function nextTrack(tracks: Tracks, place: Place, shuffleOn: boolean, random: number): PlaylistTrack | null {
  const present = place && !place.isGone ? place.index : null
  if (shuffleOn && tracks.length > 1) {
    const others = tracks.filter((_track, i) => i !== present)
    return others[Math.floor(random * others.length)] ?? null
  }
  const next = present === null ? (place?.index ?? 0) : present + 1
  return tracks[next] ?? tracks[0] ?? null
}

type Modes = { repeatMode: RepeatMode; shuffleOn: boolean }

/** What follows a song that has played to its end. Null: nothing, the music stops. */
export function trackAfterEnd(
  tracks: Tracks,
  place: Place,
  current: PlaylistTrack | null,
  { repeatMode, shuffleOn }: Modes,
  random: number,
): PlaylistTrack | null {
  if (repeatMode === 'one' && current && !place?.isGone) return current
  const last = place?.isGone ? tracks.length : tracks.length - 1
  const isOver = place !== null && place.index >= last
  return repeatMode === 'off' && !shuffleOn && isOver ? null : nextTrack(tracks, place, shuffleOn, random)
}
