import { useShallow } from 'zustand/react/shallow'
import { roomLayers } from '@/features/room/session/roomLayers'
import { useRoom } from '@/features/room/session/useRoom'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/ActionList'
import { Sheet } from '@/ui/Sheet'
import { useRoomMenuTools } from './roomMenuTools'

roomLayers.add({ id: 'menu', order: 110, Component: RoomMenuPanel })

/** What everybody in a room can open. */
function RoomMenuPanel({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const tools = useRoomMenuTools()
  const shown = useRoom(useShallow((room) => tools.filter(({ when }) => !when || when(room))))
  return (
    <Sheet visible={visible} onClose={close} kind="bottom" title={t('menu.tools')}>
      <ActionList
        look="grid"
        items={shown.map(({ icon, material, color, label, run }) => ({
          icon,
          material,
          color,
          label: label(t),
          run: () => run(close),
        }))}
      />
    </Sheet>
  )
}
