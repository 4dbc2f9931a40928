import type { MessageGift } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { kindOf } from './kindOf'
import { HOLD_MS } from './MessageContents'
import { MessageStatus } from './MessageStatus'
import { messageKinds } from './messageKinds'
import type { ThreadMessage } from './messageList'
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
  const { Content, look, hasButton = false } = messageKinds[kindOf(message)]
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
            <Pressable
              // Screen readers would take it all for one thing, and never find its button.
              accessible={!hasButton}
              delayLongPress={HOLD_MS}
              onLongPress={hold}
              style={[
                styles.held,
                look !== 'card' && [styles.bubble, isOwn ? styles.own : styles.theirs],
                look === 'picture' && styles.picture,
              ]}
            >
              {content}
            </Pressable>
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
  // In browsers, a held mouse would select the text, and a hand promise that a press does something.
  held: { maxWidth: '100%', userSelect: 'none', cursor: 'auto' } as ViewStyle,
  bubble: { paddingHorizontal: spacing.md, paddingVertical: spacing.sm, borderWidth: 1, borderRadius: radius.r20 },
  own: {
    alignSelf: 'flex-end',
    borderColor: colors.transparent,
    borderBottomEndRadius: radius.xs,
    backgroundColor: palette.bg500,
  },
  theirs: {
    alignSelf: 'flex-start',
    borderColor: colors.border,
    borderBottomStartRadius: radius.xs,
    backgroundColor: palette.glass.base,
  },
  picture: {
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xs,
    borderColor: colors.border,
    backgroundColor: palette.glass.base,
  },
})
