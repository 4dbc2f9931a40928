import { definePreference } from '@/core/preferences'

export type HomeLayout = 'grid' | 'list'

/** Rooms as cards in two columns, or as rows. */
export const homeLayout = definePreference<HomeLayout>('pref:homeRoomLayout', 'grid')
