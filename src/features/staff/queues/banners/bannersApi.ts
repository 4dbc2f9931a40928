import type { StaffBanner } from '@protocol/staffQueues'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { rowsOf } from '../queuesApi'

/** Their queue. */
export const BANNERS = 'banners'

export const staffListBanners = async () => rowsOf<StaffBanner>(await call('GET /admin/banners'), 'banners')

/** On the home page at once. It leads nowhere. */
export const staffCreateBanner = (title: string, bannerImage: PickedFile) =>
  upload(
    'POST /admin/banners',
    {},
    {
      bannerImage,
      title,
      description: '',
      status: 'active',
      priority: '0',
      displayLocation: 'home',
      targetScreen: 'none',
      targetUrl: '',
      targetId: '',
    },
  )

export const staffUpdateBanner = (id: string, title: string, bannerImage?: PickedFile) =>
  bannerImage
    ? upload('PUT /admin/banners/:id', { id }, { bannerImage, title })
    : call('PUT /admin/banners/:id', { id }, { title })

export const staffSetBannerStatus = (id: string, status: 'active' | 'inactive') =>
  call('PUT /admin/banners/:id', { id }, { status })

export const staffDeleteBanner = (id: string) => call('DELETE /admin/banners/:id', { id })
