import { useState } from 'react'
import { Sheet } from '@/ui/Sheet'
import { useRoomVisit } from '../session/roomVisit'
import { type ThemeTab, ThemeTabs } from './ThemeTabs'
import { useBackgroundUpload } from './useBackgroundUpload'
import { useThemeChange } from './useThemeChange'

/** Where a room gets its background. It gives way to the page where coins are sold, and is there again after it. */
export function ThemeSelector({ visible, close }: { visible: boolean; close: () => void }) {
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const [tab, setTab] = useState<ThemeTab>('available')
  // Both go on while the sheet is closed, and are still busy when it opens again.
  const change = useThemeChange(close)
  const upload = useBackgroundUpload()
  return (
    <Sheet
      visible={visible && !isMinimized}
      onClose={close}
      onClosed={() => !visible && setTab('available')}
      kind="bottom"
      height="55%"
      scrolls={false}
    >
      <ThemeTabs tab={tab} onTab={setTab} change={change} upload={upload} />
    </Sheet>
  )
}
