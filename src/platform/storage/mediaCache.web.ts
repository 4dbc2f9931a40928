import type { MediaCache } from './mediaCache.types'

export const { preCacheMedia, resolveMediaUrl, clearMediaCache }: MediaCache = {
  preCacheMedia: async () => {},
  resolveMediaUrl: async (url) => url,
  clearMediaCache: async () => {},
}
