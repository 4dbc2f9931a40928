import { getUserId } from '@protocol/rules/roomRoles'
import { type ReactElement, type Ref, useState } from 'react'
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { type ThreadMessage, timeOf } from '../talk/messageList'
import { ThreadList } from './ThreadList'
import type { ConversationProps, ThreadHandle } from './ThreadList.types'

type MessageThreadProps = {
  /** `toEnd` is for an opening keyboard. */
  listRef?: Ref<ThreadHandle>
  /** The oldest first. */
  messages: readonly ThreadMessage[]
  /** Must not change from drawing to drawing. */
  draw: (message: ThreadMessage, older?: ThreadMessage, newer?: ThreadMessage) => ReactElement
  ownId: string
  isLoadingOlder?: boolean
  /** Stands beside the spinner. */
  loadingText?: string
  onOlder: () => void
  onEnd?: ConversationProps<ThreadMessage>['onEnd']
  /** Stands below the newest message. */
  below?: ReactElement | null
}

/** A page's messages, the newest at the bottom, and a sign while older ones come. */
export function MessageThread({ draw, ownId, isLoadingOlder, loadingText, ...props }: MessageThreadProps) {
  const [openedAt] = useState(serverNow)
  return (
    <View style={styles.area}>
      <ThreadList
        listRef={props.listRef}
        items={props.messages}
        idOf={keyOf}
        renderItem={draw}
        onOlder={props.onOlder}
        onEnd={props.onEnd}
        isQuiet={(message) => timeOf(message) < openedAt}
        isOwn={({ senderId }) => getUserId(senderId) === ownId}
        below={props.below}
        onDrag={Keyboard.dismiss}
        contentStyle={styles.messages}
      />
      {isLoadingOlder && (
        <View style={styles.loading}>
          <ActivityIndicator size="small" color={colors.primary} />
          {loadingText && <Text style={styles.loadingText}>{loadingText}</Text>}
        </View>
      )}
    </View>
  )
}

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
