export type BannerTarget = { targetUrl?: string; title?: string; targetId?: string; targetScreen?: string }

/** Opens what a "yuvo://" or web link names. False when there is nothing it could open. */
export function openAppLink(_link: string | null | undefined, _title?: string): boolean {
  return false
}

/** Opens what a banner leads to. */
export function openBannerTarget(_banner: BannerTarget): boolean {
  return false
}
