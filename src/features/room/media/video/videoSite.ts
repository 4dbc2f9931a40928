import { BASE_URL, VIDEO_SITE } from '@/core/config'

/** Where rooms find their videos. During development a small site of the server's own stands in. */
export const videoSite = {
  playerScript: VIDEO_SITE ? `${VIDEO_SITE}/iframe_api` : 'https://www.youtube.com/iframe_api',
  thumbnails: VIDEO_SITE || 'https://i.ytimg.com',
  /** For browsing. */
  startPage: VIDEO_SITE ? `${VIDEO_SITE}/` : 'https://m.youtube.com/',
}

/** Null for what is no whole address. */
function parse(address: string): URL | null {
  try {
    return new URL(address)
  } catch {
    return null
  }
}

/**
 * The address under which the player's page runs: the site plays for pages that have one. A page from https may not
 * load from http, so next to the stand-in it takes the stand-in's.
 */
export const YT_ORIGIN = parse(VIDEO_SITE)?.origin ?? parse(BASE_URL)?.origin ?? 'https://yuvolive.example'

const hosts = ['youtube.com', 'ytimg.com', 'googlevideo.com', 'gstatic.com', 'googleusercontent.com']

/** Where the player's page may go. An address that merely mentions the site is another's. */
export function isPlayerAddress(address: string): boolean {
  const { protocol = '', hostname = '', origin = '' } = parse(address) ?? {}
  if (origin === YT_ORIGIN) return true
  return protocol === 'https:' && hosts.some((host) => hostname === host || hostname.endsWith(`.${host}`))
}
