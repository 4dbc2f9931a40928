import type { MessageGift } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import { StyleSheet, Text, View } from 'react-native'
import { useToday } from '@/core/useToday'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'
import { BubbleBox } from './BubbleBox'
import { kindOf } from './kindOf'
import { MessageStatus } from './MessageStatus'
import { messageKinds } from './messageKinds'
import { timeLabel } from './messageTimes'
import { useSaid, useSpoken } from './useSaid'

export type MessageBubbleProps = {
  message: ThreadMessage
  /** The one above it. */
  older?: ThreadMessage
  /** The one below it. */
  newer?: ThreadMessage
  currentUserId: string
  partnerName: string
  /** Held, or its mark pressed. */
  onLongPress?: (message: ThreadMessage) => void
  onGiftPress: (gift: MessageGift) => void
}

/** One message, on the side of whoever wrote it, and after a pause its time. */
export function MessageBubble(props: MessageBubbleProps) {
  const { message, older, newer, currentUserId, partnerName, onLongPress, onGiftPress } = props
  const { Content, look, hasButton } = messageKinds[kindOf(message)]
  const sender = getUserId(message.senderId)
  const isOwn = sender !== '' && sender === currentUserId
  const said = useSaid(isOwn ? '' : partnerName)
  const spoken = useSpoken(message)
  const today = useToday()
  if (!Content) return null

  const time = timeLabel(message, older, today)
  const isNext = look !== 'notice' && older !== undefined && isSameGroup(older, message)
  // One mark for all that have come as far. What never left keeps its own, to be pressed.
  const isMarkedBelow = newer?.status === message.status && message.status !== 'failed' && isSameGroup(message, newer)
  const hold = onLongPress && (() => onLongPress(message))
  const content = <Content {...{ message, isOwn, said, onGiftPress }} onLongPress={hold} />

  return (
    <>
      {/* A box of its own: it goes when older messages come, and a browser that held on to it would move all others. */}
      {time !== '' && (
        <View style={styles.pause}>
          <Text style={styles.time}>{time}</Text>
        </View>
      )}
      <View style={[styles.first, isNext && styles.next, time !== '' && styles.timed]}>
        {look === 'notice' ? (
          <View style={styles.notice}>{content}</View>
        ) : (
          <View style={[styles.side, isOwn && styles.ownSide]}>
            <BubbleBox {...{ isOwn, look, hasButton }} label={said(spoken)} text={message.content} onLongPress={hold}>
              {content}
            </BubbleBox>
            {isOwn && !isMarkedBelow && <MessageStatus status={message.status} onPress={hold} />}
          </View>
        )}
      </View>
    </>
  )
}

const lookOf = (message: ThreadMessage) => messageKinds[kindOf(message)].look

/** From one person, without anything between them. */
const isSameGroup = (older: ThreadMessage, newer: ThreadMessage) =>
  lookOf(older) !== 'notice' &&
  lookOf(newer) !== 'notice' &&
  getUserId(older.senderId) === getUserId(newer.senderId) &&
  timeLabel(newer, older) === ''

const styles = StyleSheet.create({
  first: { marginTop: spacing.md },
  next: { marginTop: spacing.xs },
  timed: { marginTop: spacing.sm },
  pause: { marginTop: spacing.md },
  time: { ...typography.caption, color: colors.textMuted, textAlign: 'center' },
  notice: {
    alignSelf: 'center',
    maxWidth: '90%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  side: { maxWidth: '80%', alignSelf: 'flex-start' },
  ownSide: { alignSelf: 'flex-end' },
})
