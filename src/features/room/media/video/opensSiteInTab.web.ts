import { VIDEO_SITE } from '@/core/config'

/** The true site refuses to lie in another page; the one that stands in for it doesn't. */
export const opensSiteInTab: boolean = VIDEO_SITE === ''
