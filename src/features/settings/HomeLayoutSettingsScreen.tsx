import { AppEvents } from '@/core/buses'
import { type HomeLayout, homeLayout, setHomeRoomLayout, useHomeLayout } from '@/features/home/homeLayout'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { homeLayouts } from './homeLayouts'
import { SettingsPage } from './SettingsPage'

/** Rooms of the home tab as cards or as rows. */
export function HomeLayoutSettingsScreen() {
  const t = useText('screens')
  const current = useHomeLayout()
  const title = t('systemSettings.homeLayout')
  return (
    <SettingsPage title={title}>
      <ActionList
        look="card"
        isCalm
        name={title}
        items={(['grid', 'list'] as const).map((layout) => ({
          id: layout,
          icon: homeLayouts[layout].icon,
          label: t(homeLayouts[layout].title),
          text: t(homeLayouts[layout].text),
          checked: layout === current,
          run: () => layout !== current && choose(layout),
        }))}
      />
    </SettingsPage>
  )
}

async function choose(layout: HomeLayout): Promise<void> {
  await setHomeRoomLayout(layout)
  // Another one may have been chosen meanwhile.
  AppEvents.emit('prefs_updated', { homeRoomLayout: homeLayout.now() })
}
