import type { HomeLayout } from '@/features/home/homeLayout'
import type { IconName } from '@/ui/Icon'

type TextWithDefault = readonly [key: string, defaultText: string]

/** How the home tab may show its rooms. The texts are Turkish in every language. */
export const homeLayouts: Record<HomeLayout, { icon: IconName; title: TextWithDefault; text: TextWithDefault }> = {
  grid: {
    icon: 'grid-outline',
    title: ['systemSettings.layoutGrid', 'Kare (Izgara)'],
    text: ['systemSettings.layoutGridDesc', 'Odalar iki sütun, büyük kare kartlar (varsayılan)'],
  },
  list: {
    icon: 'list-outline',
    title: ['systemSettings.layoutList', 'İnce Liste'],
    text: ['systemSettings.layoutListDesc', 'Odalar tek sıra, ince yatay satırlar'],
  },
}

export const homeLayoutTitle: TextWithDefault = ['systemSettings.homeLayout', 'Ana Sayfa Oda Görünümü']
