export type Banner = {
  _id: string
  imageUrl: string
  title?: string
  /** A "yuvo://" or web link. */
  targetUrl?: string
  targetScreen?: string
  targetId?: string
}

export type BannerRoutes = {
  'GET /admin/banners/active': { query: { location: 'home' | 'feed' }; data: { banners: Banner[] } }
}
