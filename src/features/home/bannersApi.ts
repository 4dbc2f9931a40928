import type { SendOptions } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'

const getBanners = (location: 'home' | 'feed', options?: SendOptions) =>
  call('GET /admin/banners/active', { location }, undefined, options)

export const getHomeBanners = (options?: SendOptions) => getBanners('home', options)
export const getFeedBanners = () => getBanners('feed')
