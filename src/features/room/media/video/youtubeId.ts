import { VIDEO_SITE } from '@/core/config'
import { videoSite } from './videoSite'

const ID = '([A-Za-z0-9_-]{11})'

const forms = [
  // The last "v=" counts that an id follows.
  `youtube\\.com/watch\\?[^ ]*v=${ID}`,
  `youtu\\.be/${ID}`,
  `youtube\\.com/embed/${ID}`,
  `youtube\\.com/shorts/${ID}`,
  `youtube\\.com/live/${ID}`,
  ...(VIDEO_SITE ? [`${VIDEO_SITE.replaceAll('.', '\\.')}/watch\\?[^ ]*v=${ID}`] : []),
].map((form) => new RegExp(form))

const bareId = new RegExp(`^${ID}$`)

/** The video's id in a link, in a text around one, or given as it is. Null without one. */
export function extractYoutubeId(text: string | null | undefined): string | null {
  const wanted = text?.trim() ?? ''
  for (const form of [bareId, ...forms]) {
    const id = form.exec(wanted)?.[1]
    if (id) return id
  }
  return null
}

export const youtubeThumbnail = (id: string): string => `${videoSite.thumbnails}/vi/${id}/hqdefault.jpg`
