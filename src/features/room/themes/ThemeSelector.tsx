import { useState } from 'react'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { Sheet } from '@/ui/sheets/Sheet'
import { type ThemeTab, ThemeTabs } from './ThemeTabs'
import { useBackgroundUpload } from './useBackgroundUpload'
import { useThemeChange } from './useThemeChange'

/** Where a room gets its background. */
export function ThemeSelector({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [tab, setTab] = useState<ThemeTab>('available')
  const change = useThemeChange(close)
  // It goes on while the sheet is closed, and is still busy when it opens again.
  const upload = useBackgroundUpload()
  const startAnew = () => {
    // Whoever went for coins comes back to what they wanted to buy.
    if (!useRoomVisit.getState().isMinimized) setTab('available')
  }
  return (
    <Sheet
      visible={visible}
      onClose={close}
      onClosed={startAnew}
      kind="bottom"
      label={t('host.theme')}
      lacksClose
      height="55%"
      scrolls={false}
      // A theme that has run out comes off by itself, which keeps nobody here.
      busy={Boolean(change.arg?.theme)}
    >
      <ThemeTabs tab={tab} onTab={setTab} change={change} upload={upload} />
    </Sheet>
  )
}
