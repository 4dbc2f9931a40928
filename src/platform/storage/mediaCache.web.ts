import type { MediaCache } from './mediaCache.types'

export const keepsMedia: boolean = false

export const { preCacheMedia, resolveMediaUrl, clearMediaCache }: MediaCache = {
  preCacheMedia: async () => {},
  resolveMediaUrl: async (url) => url,
  clearMediaCache: async () => {},
}
