import { inTurn } from '@/core/inTurn'
import { isRecord, textIn } from '@/core/records'
import { createValueStore } from '@/core/valueStore'
import { mapKeepIdentity } from '@/features/visit/people/seats'
import type { DeviceAudioFile } from '@/platform/music/musicStream.types'
import { kv } from '@/platform/storage/kv'
import { withUris } from './withUris'

/** A song that somebody has put on their list for rooms. */
export type PlaylistTrack = {
  id: string
  title: string
  /** No two songs share one. */
  filePath: string
  /** Preferred to the path when the song is played. */
  sourceUri: string | null
  /** In seconds. 0: not known. */
  duration: number
  /** In bytes. */
  fileSize: number
  mimeType: string
  /** ISO text. */
  addedAt: string
}

export type NewTrack = Omit<PlaylistTrack, 'id' | 'addedAt'>

const KEY = '@yuvolive_music_playlist'

type Tracks = readonly PlaylistTrack[]

/** The list as it is stored, the newest first: of this phone, whoever is signed in. Null until it has been read. */
export const playlist = createValueStore<Tracks | null>(null)

/** Fails when the phone can't be read: that is no empty list, and must not be written over. */
export const loadPlaylist = (): Promise<Tracks> => changePlaylist((tracks) => tracks)

/** A song that is there already stays as it is, but for a missing `sourceUri`. */
export async function addToPlaylist(song: NewTrack): Promise<void> {
  await changePlaylist((tracks) => {
    const known = tracks.find(({ filePath }) => filePath === song.filePath)
    if (!known) return [{ ...song, id: newId(), addedAt: new Date().toISOString() }, ...tracks]
    if (known.sourceUri || !song.sourceUri) return tracks
    return tracks.map((track) => (track === known ? { ...track, sourceUri: song.sourceUri } : track))
  })
}

export async function removeFromPlaylist(ids: readonly string[]): Promise<void> {
  await changePlaylist((tracks) => {
    const rest = tracks.filter(({ id }) => !ids.includes(id))
    return rest.length === tracks.length ? tracks : rest
  })
}

/** Not every device knows how long a song is before it has played. */
export async function noteDuration(id: string, duration: number): Promise<void> {
  await changePlaylist((tracks) =>
    mapKeepIdentity(tracks, (track) => (track.id === id && !track.duration ? { ...track, duration } : track)),
  )
}

/** Songs from earlier listings get the address that the device names now. */
export async function backfillPlaylistUris(files: readonly DeviceAudioFile[]): Promise<void> {
  await changePlaylist((tracks) => withUris(tracks, files))
}

/** One change after another, on the list as it is stored by then. The same list back: nothing to write. */
function changePlaylist(change: (tracks: Tracks) => Tracks): Promise<Tracks> {
  return inTurn(KEY, async () => {
    const stored = readTracks(await kv.get(KEY))
    const changed = change(stored)
    if (changed !== stored) await kv.set({ [KEY]: JSON.stringify(changed) })
    playlist.set(changed)
    return changed
  })
}

const newId = () => `track_${Date.now()}_${Math.random().toString(36).slice(2, 8)}`

/** What is damaged is left out. */
function readTracks(text: string | null): Tracks {
  try {
    const stored: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(stored) ? stored.flatMap((track) => readTrack(track) ?? []) : []
  } catch {
    return []
  }
}

function readTrack(track: unknown): PlaylistTrack | null {
  const [id, filePath] = [textIn(track, 'id'), textIn(track, 'filePath')]
  if (!isRecord(track) || !id || !filePath) return null
  return {
    id,
    filePath,
    title: textIn(track, 'title') ?? '',
    sourceUri: textIn(track, 'sourceUri') ?? null,
    duration: Number(track.duration) || 0,
    fileSize: Number(track.fileSize) || 0,
    mimeType: textIn(track, 'mimeType') ?? '',
    addedAt: textIn(track, 'addedAt') ?? '',
  }
}
