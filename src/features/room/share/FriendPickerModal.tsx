/*
 * Keeps the people somebody has picked as a list of invitations and sends them all in one action.
 * A pick in the tabs puts a person into that list or takes them out; the button sends the list as
 * it stands. Success closes the sheet and tells how many got it.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'
import { whileSignedIn } from '@/core/whileSignedIn'
import { isOnline } from '@/features/visit/line/isOnline'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { useAction } from '@/ui/useAction'
import { FriendTabs } from './FriendTabs'
import { type Invitation, sendInvitations, toggleFriend } from './invitations'
import { useRecentPeople } from './useRecentPeople'

/**
 * One shared list, so that emptying an already empty choice gives React the same value and redraws
 * nothing.
 */
const nobody: readonly Invitation[] = []

/** Invites friends into this room, several at once. */
export function FriendPickerModal({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [chosen, setChosen] = useState(nobody)
  const recent = useRecentPeople(visible)
  const count = chosen.length

  const leave = () => {
    Keyboard.dismiss()
    close()
  }
  const { run, busy } = useAction({
    // The room is read when the action runs. This sheet does not subscribe to it, and so does not
    // redraw with each change in the room.
    send: () => whileSignedIn(() => sendInvitations(chosen, useRoom.getState().room)),
    done(sent) {
      close()
      const [title, message] = [t('share.sentTitle'), t('share.sentMessage', { count: sent })]
      dialog.tell({ title, message, tone: 'success', icon: 'paper-plane-outline' })
    },
  })
  const send = () => {
    Keyboard.dismiss()
    if (isOnline()) run()
  }

  // Picks are ignored while busy, so the marks on show match what is being sent. Only `onClosed`
  // empties the choice: as long as the sheet stays open, a second send carries the same
  // invitations with the same keys.
  return (
    <Sheet
      visible={visible}
      onClose={leave}
      onClosed={() => setChosen(nobody)}
      kind="bottom"
      height="78%"
      scrolls={false}
      title={t('share.sendToFriend')}
      busy={busy}
      footer={
        <Button
          icon="paper-plane"
          label={count ? t('share.sendButton', { count }) : t('share.sendDisabled')}
          busy={busy}
          disabled={count === 0}
          onPress={send}
        />
      }
    >
      <FriendTabs
        recent={recent}
        chosenIds={chosen.map(({ friendId }) => friendId)}
        onPick={(id) => !busy && setChosen(toggleFriend(chosen, id))}
      />
    </Sheet>
  )
}
