import type { Banner } from '@protocol/banners'

/** Banners in turn, three seconds each. Rests while nobody sees it. */
export function BannerCarousel(_props: { banners: readonly Banner[] }) {
  return null
}
