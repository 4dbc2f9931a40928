import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { type Action, ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'
import { type MessageAction, messageActions } from './canActOnMessage'
import { kindOf } from './kindOf'
import { messageKinds } from './messageKinds'

export type MessageActionMenuProps = {
  /** The one that is held. Without it there is no menu. */
  message: ThreadMessage | null
  currentUserId: string
  onDismiss: () => void
  onEdit: (message: ThreadMessage) => void
  onRetry: (message: ThreadMessage) => void
  /** Takes it back from both sides. */
  onRecall: (message: ThreadMessage) => void
  /** Takes one that was never sent off this phone. */
  onDrop: (message: ThreadMessage) => void
}

/** What somebody can do with the message they hold. Whatever they choose closes it. */
export function MessageActionMenu({ message, ...rest }: MessageActionMenuProps) {
  // Stays as it was while it leaves.
  const [shown, setShown] = useState(message)
  if (message && message !== shown) setShown(message)

  const label = useText('components')('chatDetail.messageMenu')
  return (
    <Sheet visible={message !== null} kind="card" label={label} lacksClose onClose={rest.onDismiss}>
      {shown && <Actions message={shown} {...rest} />}
    </Sheet>
  )
}

type ActionsProps = MessageActionMenuProps & { message: ThreadMessage }

function Actions({ message, currentUserId, onDismiss, onEdit, onRetry, onRecall, onDrop }: ActionsProps) {
  const t = useText('components')
  const common = useText('common')
  const remove = message.status === 'failed' ? onDrop : onRecall
  const entries: Record<MessageAction, Action> = {
    copy: { label: t('chatDetail.copy'), icon: 'copy-outline', run: () => copyText(message.content ?? '') },
    retry: { label: common('buttons.retry'), icon: 'refresh-outline', run: () => onRetry(message) },
    edit: { label: t('chatDetail.edit'), icon: 'pencil-outline', run: () => onEdit(message) },
    delete: { label: t('chatDetail.delete'), icon: 'trash-outline', tone: 'danger', run: () => remove(message) },
  }
  const closing = ({ run, ...entry }: Action): Action => ({
    ...entry,
    run() {
      onDismiss()
      run?.()
    },
  })

  return messageActions(message, messageKinds[kindOf(message)].offers, currentUserId).map((action, i) => (
    <View key={action} style={i > 0 && styles.next}>
      <ActionList items={[closing(entries[action])]} />
    </View>
  ))
}

const styles = StyleSheet.create({
  next: { borderTopWidth: 1, borderTopColor: colors.borderLight },
})
