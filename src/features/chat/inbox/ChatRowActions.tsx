import { useState } from 'react'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors } from '@/ui/theme'
import type { ListedChat } from './chatRows'
import type { ChatList } from './useChatList'
import { useDeleteChat } from './useDeleteChat'
import { useSpecialFollow } from './useSpecialFollows'

type RowSheetProps = {
  isSpecial: (userId: string) => boolean
  tell: ChatList['tell']
  onClose: () => void
}

/** What somebody can do with a held row. Each has its own sheet: the next needn't wait for the last one's answer. */
export function ChatRowActions({ chat, ...sheet }: RowSheetProps & { chat: ListedChat | null }) {
  // It stays as it is while the sheet leaves.
  const [shown, setShown] = useState(chat)
  if (chat && chat !== shown) setShown(chat)
  return shown && <RowSheet key={shown.friend._id} {...sheet} chat={shown} visible={chat !== null} />
}

/** What is chosen happens once the sheet has gone. */
function RowSheet({ chat, visible, isSpecial, tell, onClose }: RowSheetProps & { chat: ListedChat; visible: boolean }) {
  const t = useText('screens')
  const common = useText('common')
  const { conversation } = chat
  const { id, name, avatar, online } = toPerson(chat.friend, { byName: true })
  const [chosen, setChosen] = useState<(() => unknown) | null>(null)
  const special = useSpecialFollow(id)
  const removal = useDeleteChat(chat, tell)
  const choose = (run: () => unknown) => () => {
    setChosen(() => run)
    onClose()
  }
  const runChosen = () => {
    setChosen(null)
    chosen?.()
  }

  return (
    <Sheet
      visible={visible}
      kind="bottom"
      title={name}
      left={<AvatarWithFrame profilePicture={avatar} name={name} isOnline={online} size={28} />}
      footer={<Button kind="quiet" label={common('buttons.cancel')} onPress={onClose} />}
      onClose={onClose}
      onClosed={runChosen}
    >
      <ActionList
        items={[
          {
            label: t('chat.markUnread'),
            icon: 'mail-unread-outline',
            run: choose(() => conversation && tell({ type: 'markedUnread', conversationId: conversation._id })),
          },
          isSpecial(id)
            ? {
                label: t('chat.removeSpecialFollow'),
                icon: 'star',
                color: colors.gold,
                run: choose(() => special.run(false)),
              }
            : { label: t('chat.addSpecialFollow'), icon: 'star-outline', run: choose(() => special.run(true)) },
          {
            label: t('chat.deleteConversation'),
            icon: 'trash-outline',
            tone: 'danger',
            when: Boolean(conversation),
            run: choose(removal.run),
          },
        ]}
      />
    </Sheet>
  )
}
