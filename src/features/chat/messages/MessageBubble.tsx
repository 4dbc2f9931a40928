import type { MessageGift } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import { StyleSheet, Text, View } from 'react-native'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'
import { BubbleBox } from './BubbleBox'
import { kindOf } from './kindOf'
import { MessageStatus } from './MessageStatus'
import { messageKinds } from './messageKinds'
import { timeLabel } from './messageTimes'

export type MessageBubbleProps = {
  message: ThreadMessage
  /** The one above it. */
  older?: ThreadMessage
  currentUserId: string
  /** Held, or its mark pressed. */
  onLongPress: (message: ThreadMessage) => void
  onGiftPress: (gift: MessageGift) => void
}

/** One message, on the side of whoever wrote it, and after a pause its time. */
export function MessageBubble({ message, older, currentUserId, onLongPress, onGiftPress }: MessageBubbleProps) {
  const { Content, look, hasButton } = messageKinds[kindOf(message)]
  if (!Content) return null

  const sender = getUserId(message.senderId)
  const isOwn = sender !== '' && sender === currentUserId
  const time = timeLabel(message, older)
  const isNext = look !== 'notice' && older && lookOf(older) !== 'notice' && getUserId(older.senderId) === sender
  const hold = () => onLongPress(message)
  const content = <Content message={message} isOwn={isOwn} onLongPress={hold} onGiftPress={onGiftPress} />

  return (
    <>
      {/* A box of its own: it goes when older messages come, and a browser that held on to it would move all others. */}
      {time !== '' && (
        <View style={styles.pause}>
          <Text style={styles.time}>{time}</Text>
        </View>
      )}
      <View style={[styles.first, isNext && (isOwn ? styles.nextOwn : styles.next), time !== '' && styles.timed]}>
        {look === 'notice' ? (
          <View style={styles.notice}>{content}</View>
        ) : (
          <View style={[styles.side, isOwn && styles.ownSide]}>
            <BubbleBox isOwn={isOwn} look={look} hasButton={hasButton} onLongPress={hold}>
              {content}
            </BubbleBox>
            {isOwn && <MessageStatus status={message.status} onPress={hold} />}
          </View>
        )}
      </View>
    </>
  )
}

const lookOf = (message: ThreadMessage) => messageKinds[kindOf(message)].look

const styles = StyleSheet.create({
  first: { marginTop: spacing.md },
  next: { marginTop: spacing.xs },
  // The mark above it is distance enough.
  nextOwn: { marginTop: 0 },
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
