/** An address on the web; null for whatever else the server may have sent. */
export const webAddress = (url: unknown): string | null =>
  typeof url === 'string' && /^https?:\/\//.test(url) ? url : null

/** A banner's own background. Null: it has one of ours. */
export const customArt = (banner: { style?: string; url?: unknown } | null | undefined): string | null =>
  banner?.style === 'custom' ? webAddress(banner.url) : null
