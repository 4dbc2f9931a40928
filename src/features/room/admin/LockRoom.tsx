/*
 * Asks for a password and locks the room with it. The text lives here and not in the card, and
 * only leave empties it, after cancelling or a successful lock.
 */
import { useState } from 'react'
import { PasswordCard } from '@/features/visit/door/PasswordCard'
import { useText } from '@/i18n/useText'
import { useAction } from '@/ui/useAction'
import { handleLockRoom } from '../state/hostOptions.room'

/** The password that locks the room. Closed by accident, it keeps what was typed. */
export function LockRoom({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [typed, setTyped] = useState('')
  const leave = () => {
    close()
    setTyped('')
  }
  // If the lock is refused, the card stays open with its text, ready for another try.
  const lock = useAction({
    send: () => handleLockRoom(typed),
    done: (isLocked) => {
      if (isLocked) leave()
    },
  })
  return (
    <PasswordCard
      visible={visible}
      onClose={close}
      busy={lock.busy}
      heading={t('room.lockRoom')}
      message={t('room.setPasswordToLock')}
      typed={typed}
      onType={setTyped}
      no={{ label: t('room.cancel'), run: leave }}
      yes={{ label: t('host.lock'), icon: 'lock-closed', run: lock.run }}
    />
  )
}
