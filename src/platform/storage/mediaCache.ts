import { Directory, File, Paths } from 'expo-file-system'
import { createMediaCache, type MediaFile } from './mediaCacheRules'

/** Whether there can be copies: browsers keep files by themselves. */
export const keepsMedia: boolean = true

const folder = new Directory(Paths.cache, 'media_cache')
const fileOf = (name: string) => new File(folder, name)

export const { preCacheMedia, resolveMediaUrl, clearMediaCache } = createMediaCache({
  addressOf: (name) => fileOf(name).uri,
  exists: (name) => fileOf(name).exists,
  size: (name) => fileOf(name).size,
  delete: (name) => fileOf(name).delete(),
  rename: (from, to) => fileOf(from).move(fileOf(to), { overwrite: true }),
  async download(url, name) {
    folder.create({ intermediates: true, idempotent: true })
    await File.downloadFileAsync(url, fileOf(name))
  },
  list: listFiles,
  deleteAll: () => folder.delete(),
  // Some iPhones give null, whatever the type says.
  freeSpace: () => Paths.availableDiskSpace ?? Number.POSITIVE_INFINITY,
})

/** Looking at a file holds up the screen for a moment, so after a few of them it gets a turn. */
async function listFiles(): Promise<MediaFile[]> {
  const files: MediaFile[] = []
  for (const [index, name] of (folder.info().files ?? []).entries()) {
    if (index % 20 === 0) await new Promise((resolve) => setTimeout(resolve))
    const file = fileOf(name)
    if (file.exists) files.push({ name, size: file.size, changedAt: file.lastModified ?? 0 })
  }
  return files
}
