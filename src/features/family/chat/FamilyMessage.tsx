import { getUserId } from '@protocol/rules/roomRoles'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { useToday } from '@/core/useToday'
import { ImageContent } from '@/features/chat/media/ImageContent'
import { BubbleBox } from '@/features/chat/messages/BubbleBox'
import { TextContent } from '@/features/chat/messages/MessageContents'
import { dayLabel, timeLabel } from '@/features/chat/messages/messageTimes'
import { useSaid, useSpoken } from '@/features/chat/messages/useSaid'
import { isUnsent, type ThreadMessage } from '@/features/chat/talk/messageList'
import { Avatar } from '@/features/people/Avatar'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'

type FamilyMessageProps = {
  message: ThreadMessage
  /** The one above it. */
  older?: ThreadMessage
  isOwn: boolean
  /** For those who may delete it. */
  onHold?: (message: ThreadMessage) => void
}

/** One message of the family, with whoever wrote it. */
export function FamilyMessage({ message, older, isOwn, onHold }: FamilyMessageProps) {
  const { name, avatar } = toPerson(message.senderId, { byName: true })
  const day = dayLabel(message, older, useToday())
  // Of several in a row only the first says whose they are.
  const isNext = older && getUserId(older.senderId) === getUserId(message.senderId) && timeLabel(message, older) === ''
  const isPhoto = message.messageType === 'image'
  const Content = isPhoto ? ImageContent : TextContent
  const said = useSaid(isOwn ? '' : name)
  const spoken = useSpoken(message)
  // The server has nothing to delete of the others.
  const hold = onHold && !isUnsent(message) ? () => onHold(message) : undefined

  return (
    <>
      {day !== '' && (
        <View style={styles.newDay}>
          <Text style={styles.day}>{day}</Text>
        </View>
      )}
      <View style={[styles.row, isNext && styles.next, isOwn && styles.ownRow]}>
        {!isOwn && (isNext ? <View style={styles.noFace} /> : <Avatar uri={avatar} name={name} size={FACE} />)}
        <View style={styles.words}>
          {!isNext && (
            <View style={[styles.head, isOwn && styles.ownHead]}>
              {!isOwn && (
                <Text numberOfLines={1} style={styles.name}>
                  {name}
                </Text>
              )}
              <Text style={styles.time}>{dateText(message.sentAt, 'HH:mm')}</Text>
            </View>
          )}
          <View style={message.status === 'failed' && styles.failed}>
            <BubbleBox
              isOwn={isOwn}
              look={isPhoto ? 'picture' : 'bubble'}
              label={said(spoken)}
              text={message.content}
              hasButton={isPhoto}
              onLongPress={hold}
            >
              <Content {...{ message, isOwn, said }} onLongPress={hold} onGiftPress={nothing} />
            </BubbleBox>
          </View>
          <Mark status={message.status} isOwn={isOwn} />
        </View>
      </View>
    </>
  )
}

const nothing = () => {}

/** Only what isn't there yet has one. */
function Mark({ status, isOwn }: Pick<ThreadMessage, 'status'> & { isOwn: boolean }) {
  const t = useText('screens')
  const isFailed = status === 'failed'
  if (!isFailed && status !== 'sending') return null
  return (
    <Text style={[styles.mark, isOwn && styles.ownMark, isFailed && styles.failedMark]}>
      {isFailed ? t('familyChat.failed') : t('familyChat.sending')}
    </Text>
  )
}

const FACE = 34

const styles = StyleSheet.create({
  newDay: { alignItems: 'center', marginTop: spacing.lg },
  day: { ...typography.caption, color: colors.textMuted },
  row: { flexDirection: 'row', gap: spacing.sm, marginTop: spacing.md },
  next: { marginTop: spacing.xs },
  noFace: { width: FACE },
  ownRow: { justifyContent: 'flex-end' },
  words: { flexShrink: 1, maxWidth: '80%' },
  // Arabic names, too, begin beside the face.
  head: { flexDirection: 'row', alignItems: 'baseline', gap: spacing.s6, marginBottom: spacing.xs },
  ownHead: { justifyContent: 'flex-end' },
  name: { ...typography.caption, flexShrink: 1, color: colors.textSecondary },
  time: { ...typography.xs, color: colors.textMuted },
  failed: { opacity: 0.6 },
  mark: { ...typography.xs, marginTop: 2, marginHorizontal: spacing.xs, color: colors.textMuted },
  ownMark: { textAlign: 'right' },
  failedMark: { color: colors.error },
})
