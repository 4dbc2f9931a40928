import { call } from '@/core/call'

const getBanners = (location: 'home' | 'feed') =>
  call('GET /admin/banners/active', { location }, undefined, { fallback: 'Failed to fetch banners' })

export const getHomeBanners = () => getBanners('home')
export const getFeedBanners = () => getBanners('feed')
