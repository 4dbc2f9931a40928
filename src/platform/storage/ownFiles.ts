import { File, Paths } from 'expo-file-system'
import type { OwnFiles } from './ownFiles.types'

export const ownFiles: OwnFiles = {
  outliveApp: true,
  release(uri) {
    // Nothing outside the cache is ours to delete: an address may name the photo in the gallery itself.
    if (!uri.startsWith(Paths.cache.uri)) return
    try {
      new File(uri).delete()
    } catch {
      // The system empties this folder too.
    }
  },
}
