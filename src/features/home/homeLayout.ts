import { useAppEvents } from '@/core/buses'
import { definePreference, oneOf, usePreference } from '@/core/preferences'

export type HomeLayout = 'grid' | 'list'

export const HOME_LAYOUT_KEY = 'pref:homeRoomLayout'
export const DEFAULT_HOME_LAYOUT: HomeLayout = 'grid'

/** Rooms as cards in two columns, or as rows. */
export const homeLayout = definePreference<HomeLayout>(HOME_LAYOUT_KEY, DEFAULT_HOME_LAYOUT, oneOf('grid', 'list'))

export const getHomeRoomLayout = homeLayout.get
export const setHomeRoomLayout = homeLayout.set

/** The layout on show. Whoever changes it says so by "prefs_updated" too. */
export function useHomeLayout(): HomeLayout {
  const [layout, setLayout] = usePreference(homeLayout)
  useAppEvents({
    prefs_updated: (news) => {
      const next = news?.homeRoomLayout
      if (next && next !== layout) setLayout(next === 'list' ? 'list' : 'grid')
    },
  })
  return layout
}
