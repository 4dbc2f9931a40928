import type { HomeLayout } from '@/features/home/homeLayout'
import type { TextKey } from '@/i18n/textTypes'
import type { IconName } from '@/ui/Icon'

type Words = TextKey<'screens'>

/** How the home tab may show its rooms. */
export const homeLayouts: Record<HomeLayout, { icon: IconName; title: Words; text: Words }> = {
  grid: { icon: 'grid-outline', title: 'systemSettings.layoutGrid', text: 'systemSettings.layoutGridDesc' },
  list: { icon: 'list-outline', title: 'systemSettings.layoutList', text: 'systemSettings.layoutListDesc' },
}
