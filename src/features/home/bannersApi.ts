import type { SendOptions } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'

const getBanners = async (location: 'home' | 'feed', options?: SendOptions) =>
  (await call('GET /admin/banners/active', { location }, undefined, options)) ?? { banners: [] }

export const getHomeBanners = (options?: SendOptions) => getBanners('home', options)
export const getFeedBanners = () => getBanners('feed')
