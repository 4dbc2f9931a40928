import type { DeviceAudioFile } from '@/platform/music/musicStream.types'
import type { PlaylistTrack } from './playlist'

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1)

/**
 * The list with the addresses that songs lack: by their path, or for a file that has moved by its name and size.
 * The same list when none was found.
 */
export function withUris(
  tracks: readonly PlaylistTrack[],
  files: readonly DeviceAudioFile[],
): readonly PlaylistTrack[] {
  const known = files.filter(({ uri }) => uri)
  const byPath = new Map(known.map(({ path, uri }) => [path, uri]))
  const byName = new Map(
    known
      .filter(({ fileName, size }) => fileName && size)
      .map(({ fileName, size, uri }) => [`${fileName}:${size}`, uri]),
  )
  let isChanged = false
  const completed = tracks.map((track) => {
    const { filePath, fileSize, sourceUri } = track
    const uri = sourceUri ? undefined : (byPath.get(filePath) ?? byName.get(`${nameOf(filePath)}:${fileSize}`))
    if (!uri) return track
    isChanged = true
    return { ...track, sourceUri: uri }
  })
  return isChanged ? completed : tracks
}
