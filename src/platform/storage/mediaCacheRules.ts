import type { MediaCache } from './mediaCache.types'

/** The folder of the copies, its files by name. Everything in it may fail. */
export type MediaFolder = {
  /** "file://" and the whole path. */
  addressOf(name: string): string
  exists(name: string): boolean
  size(name: string): number
  delete(name: string): void
  /** Replaces what is there. */
  rename(from: string, to: string): Promise<void>
  /** Makes the folder when there is none. Refuses answers other than 2xx. */
  download(url: string, name: string): Promise<void>
  /** Empty when there is no folder. */
  list(): Promise<MediaFile[]>
  deleteAll(): void
  /** Bytes left on the phone, Infinity when it doesn't say. */
  freeSpace(): number
}

/** `changedAt` in milliseconds. */
export type MediaFile = { name: string; size: number; changedAt: number }

const MiB = 1024 * 1024
/** Whatever is smaller is an error page or half a file. */
const MIN_SIZE = 1024
const HOUR_MS = 3_600_000
const PARTIAL = '.tmpdl'

export function createMediaCache(folder: MediaFolder): MediaCache {
  const downloads = new Map<string, Promise<void>>()
  let isSwept = false

  function sweepOnce() {
    if (isSwept) return
    isSwept = true
    sweep(folder).catch(() => {}) // The next run of the app tries again.
  }

  return {
    async resolveMediaUrl(url) {
      if (!url) return url
      sweepOnce()
      const name = fileNameOf(url)
      try {
        if (!folder.exists(name)) return url
      } catch {
        return url
      }
      try {
        if (folder.size(name) < MIN_SIZE) {
          folder.delete(name)
          return url
        }
      } catch {
        // What can't be judged is taken as whole.
      }
      return folder.addressOf(name)
    },

    async preCacheMedia(url) {
      if (!url) return
      sweepOnce()
      const name = fileNameOf(url)
      try {
        if (folder.exists(name)) {
          if (folder.size(name) >= MIN_SIZE) return
          folder.delete(name)
        }
      } catch {
        return
      }
      const download = downloads.get(url) ?? fetchFile(folder, url, name).finally(() => downloads.delete(url))
      downloads.set(url, download)
      await download
    },

    async clearMediaCache() {
      attempt(() => folder.deleteAll())
    },
  }
}

/** A hash of the whole address, with the ending of its path: players go by that. */
export function fileNameOf(url: string): string {
  let hash = 0
  for (let i = 0; i < url.length; i++) hash = (Math.imul(hash, 31) + url.charCodeAt(i)) | 0

  const path = url.replace(/[?#].*/s, '')
  const file = path.slice(path.lastIndexOf('/') + 1)
  const dot = file.lastIndexOf('.')
  return Math.abs(hash).toString(16) + (dot < 0 ? '' : file.slice(dot))
}

/** Under another name until it is whole, so that nobody is handed half a file. */
async function fetchFile(folder: MediaFolder, url: string, name: string): Promise<void> {
  const partial = `${name}${PARTIAL}-${Date.now()}`
  try {
    await folder.download(url, partial)
    if (folder.size(partial) >= MIN_SIZE) return await folder.rename(partial, name)
  } catch {
    // Without a copy the address itself serves.
  }
  attempt(() => folder.delete(partial))
}

/** Deletes what broken downloads left behind, and the oldest files when there are too many. */
async function sweep(folder: MediaFolder): Promise<void> {
  const now = Date.now()
  const files: MediaFile[] = []
  for (const file of await folder.list()) {
    const isAbandoned = isPartial(file) && now - file.changedAt > HOUR_MS
    if (isAbandoned) attempt(() => folder.delete(file.name))
    else files.push(file)
  }

  const isTight = folder.freeSpace() < 2048 * MiB
  // Goes well below the limit, so that the next runs have nothing to do.
  const [limit, target] = isTight ? [200 * MiB, 150 * MiB] : [1024 * MiB, 850 * MiB]
  let total = files.reduce((sum, file) => sum + file.size, 0)
  if (total <= limit) return

  const oldestFirst = files.filter((file) => !isPartial(file)).sort((a, b) => a.changedAt - b.changedAt)
  for (const file of oldestFirst) {
    if (total <= target) return
    if (attempt(() => folder.delete(file.name))) total -= file.size
  }
}

const isPartial = (file: MediaFile) => file.name.includes(PARTIAL)

/** Whether it worked. Nobody can do anything about a file that won't go. */
function attempt(action: () => void): boolean {
  try {
    action()
    return true
  } catch {
    return false
  }
}
