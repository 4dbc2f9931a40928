import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { useAction } from '@/ui/useAction'
import { useRoomVisit } from '../roomVisit'
import { PasswordCard } from './PasswordCard'

type JoinPromptProps = QuestionSheetProps<true> & {
  roomName?: string
  /** False: wrong, and that has been said. */
  enter: (password: string) => Promise<boolean>
}

/** Somebody stands outside a private room. Every way to close it leads away from there. */
export function JoinPrompt({ visible, answer, onClosed, roomName, enter }: JoinPromptProps) {
  const t = useText('liveRoom')
  const [typed, setTyped] = useState('')
  /** Then they don't leave the one they are in. */
  const [isInAnotherRoom] = useState(() => useRoomVisit.getState().nextRoom !== null)
  const join = useAction({
    send: () => enter(typed.trim()),
    done: (isSettled) => (isSettled ? answer(true) : setTyped('')),
  })
  const submit = () => {
    if (typed.trim()) return void join.run()
    const [title, message] = [t('room.error'), t('room.passwordRequired')]
    dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline' })
  }
  const leave = () => answer(null)

  return (
    <PasswordCard
      visible={visible}
      backdropCloses={false}
      onClose={leave}
      onClosed={onClosed}
      busy={join.busy}
      icon="lock-closed"
      heading={t('room.privateRoom')}
      roomName={roomName}
      message={t('room.passwordProtected')}
      typed={typed}
      onType={setTyped}
      no={{ label: t(isInAnotherRoom ? 'room.cancel' : 'room.leave'), run: leave }}
      yes={{ label: t('room.join'), icon: 'enter-outline', run: submit }}
    />
  )
}
