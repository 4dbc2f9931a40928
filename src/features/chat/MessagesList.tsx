import type { MessageGift } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import type { Ref } from 'react'
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { messageActions } from './canActOnMessage'
import { kindOf } from './kindOf'
import { MessageBubble } from './MessageBubble'
import { messageKinds } from './messageKinds'
import type { ThreadMessage } from './messageList'
import { ThreadList } from './ThreadList'
import type { ThreadHandle } from './ThreadList.types'

export type MessagesListProps = {
  /** `toEnd` is for an opening keyboard. */
  listRef?: Ref<ThreadHandle>
  /** The oldest first. */
  messages: readonly ThreadMessage[]
  currentUserId: string
  /** The server may hold older ones. */
  hasMore: boolean
  isLoadingOlder?: boolean
  onOlder: () => void
  /** A message that offers something is held. Like `onGiftPress`, it must stay the same from drawing to drawing. */
  onLongPress: (message: ThreadMessage) => void
  onGiftPress: (gift: MessageGift) => void
}

/** What two people have written, the newest at the bottom. */
export function MessagesList(props: MessagesListProps) {
  const { listRef, messages, currentUserId, hasMore, isLoadingOlder, onOlder, onLongPress, onGiftPress } = props

  const hold = (message: ThreadMessage) => {
    const { offers } = messageKinds[kindOf(message)]
    if (messageActions(message, offers, currentUserId).length > 0) onLongPress(message)
  }
  const draw = (message: ThreadMessage, older?: ThreadMessage) => (
    <MessageBubble {...{ message, older, currentUserId, onGiftPress }} onLongPress={hold} />
  )

  return (
    <View style={styles.area}>
      <ThreadList
        listRef={listRef}
        items={messages.filter(isDrawn)}
        idOf={keyOf}
        renderItem={draw}
        onOlder={() => hasMore && onOlder()}
        isOwn={(message) => getUserId(message.senderId) === currentUserId}
        onDrag={Keyboard.dismiss}
        contentStyle={styles.messages}
      />
      {isLoadingOlder && (
        <View style={styles.loading}>
          <ActivityIndicator size="small" color={colors.primary} />
          <Text style={styles.loadingText}>Loading older messages…</Text>
        </View>
      )}
    </View>
  )
}

const isDrawn = (message: ThreadMessage) => messageKinds[kindOf(message)].Content !== null
const keyOf = ({ key }: ThreadMessage) => key

const styles = StyleSheet.create({
  area: { flex: 1 },
  // Lies above the messages: the list keeps its height, and all stay where they are.
  loading: {
    position: 'absolute',
    top: spacing.sm,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.full,
    backgroundColor: colors.surfaceHigh,
    pointerEvents: 'none',
  },
  loadingText: { ...typography.caption, color: colors.textSecondary },
  messages: { paddingHorizontal: spacing.md, paddingVertical: spacing.lg },
})
