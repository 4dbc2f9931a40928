import { pushToast } from '@/features/notifications/toasts'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { closeBoard, stopCounting } from './boardActions'

/** What the host can do with a board that is there. */
export function BoardMenu({ onEdit, close }: { onEdit: () => void; close: () => void }) {
  const t = useText('liveRoom')
  const isRunning = useRoom(({ scoreboard }) => scoreboard?.status === 'running')
  const edit = () => {
    if (!isRunning) return onEdit()
    pushToast({ type: 'warning', title: t('scoreboard.title'), message: t('scoreboard.editToast') })
  }
  const stop = async () => {
    if (isRunning ? await stopCounting() : closeBoard()) close()
  }
  return (
    <ActionList
      items={[
        { label: t('scoreboard.editCounting'), icon: 'create-outline', run: edit },
        { label: t('scoreboard.stopCounting'), icon: 'stop-circle-outline', tone: 'danger', run: stop },
      ]}
    />
  )
}
