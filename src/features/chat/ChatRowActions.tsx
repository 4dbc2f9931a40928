import { useState } from 'react'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { type Action, ActionList } from '@/ui/ActionList'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/Sheet'
import { colors } from '@/ui/theme'
import type { ListedChat } from './chatRows'

type ChatRowActionsProps = {
  /** The held row. Without it there is no sheet. */
  chat: ListedChat | null
  isSpecial: (userId: string) => boolean
  onClose: () => void
  onMarkUnread: (chat: ListedChat) => unknown
  onSpecial: (userId: string, on: boolean) => unknown
  onDelete: (chat: ListedChat) => unknown
}

/** What somebody can do with a conversation. It happens once the sheet has gone. */
export function ChatRowActions({ chat, isSpecial, onClose, ...on }: ChatRowActionsProps) {
  const t = useText('screens')
  const common = useText('common')
  // Both stay as they are while the sheet leaves.
  const [shown, setShown] = useState(chat)
  if (chat && chat !== shown) setShown(chat)
  const [chosen, setChosen] = useState<(() => unknown) | null>(null)
  if (!shown) return null

  const { id, name, avatar, online } = toPerson(shown.friend, { byName: true })
  const choose = (run: () => unknown) => () => {
    setChosen(() => run)
    onClose()
  }
  const runChosen = () => {
    setChosen(null)
    chosen?.()
  }
  const special: Action = isSpecial(id)
    ? {
        label: t('chat.removeSpecialFollow'),
        icon: 'star',
        color: colors.gold,
        run: choose(() => on.onSpecial(id, false)),
      }
    : { label: t('chat.addSpecialFollow'), icon: 'star-outline', run: choose(() => on.onSpecial(id, true)) }

  return (
    <Sheet
      visible={chat !== null}
      kind="bottom"
      title={name}
      left={<AvatarWithFrame profilePicture={avatar} name={name} isOnline={online} size={28} />}
      footer={<Button kind="quiet" label={common('buttons.cancel')} onPress={onClose} />}
      onClose={onClose}
      onClosed={runChosen}
    >
      <ActionList
        items={[
          { label: t('chat.markUnread'), icon: 'mail-unread-outline', run: choose(() => on.onMarkUnread(shown)) },
          special,
          {
            label: t('chat.deleteConversation'),
            icon: 'trash-outline',
            tone: 'danger',
            when: Boolean(shown.conversation),
            run: choose(() => on.onDelete(shown)),
          },
        ]}
      />
    </Sheet>
  )
}
