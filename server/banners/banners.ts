/*
 * Describes stored banners and picks the active ones of a place, leaving out the fields that only
 * the server needs.
 */
import type { Banner } from '@protocol/banners'

export type BannerPlace = 'home' | 'feed'
export type StoredBanner = Banner & { place: BannerPlace; isActive: boolean }

/**
 * Merges the list into Db, so code that holds a Db sees it typed.
 */
declare module '../core/db' {
  interface Db {
    banners: StoredBanner[]
  }
}

/** As people get them. */
export const bannersAt = (banners: readonly StoredBanner[], wanted: BannerPlace): Banner[] =>
  banners
    .filter(({ isActive, place }) => isActive && place === wanted)
    .map(({ _id, imageUrl, targetUrl, title }) => ({ _id, imageUrl, targetUrl, title }))
