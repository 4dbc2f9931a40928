import { useEffect, useEffectEvent, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { ImageContent } from '@/features/chat/media/ImageContent'
import { BubbleBox } from '@/features/chat/messages/BubbleBox'
import { TextContent } from '@/features/chat/messages/MessageContents'
import { useSaid, useSpoken } from '@/features/chat/messages/useSaid'
import { useInView } from '@/ui/lists/useInView'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { SupportAnswer } from './SupportAnswer'
import { SupportBadge } from './SupportBadge'
import type { SupportLine, SupportSide } from './supportLines'
import { useSupportView } from './supportView'

/** A line as the list has it: the newest one that the other side has read says so. */
export type ShownLine = SupportLine & { isSeen?: boolean }

/** One line of a chat with support, for whoever asks and for the staff. */
export function SupportMessageRow({ line }: { line: ShownLine }) {
  const { own, words } = useSupportView()
  if (line.messageType === 'system') return <SystemLine text={words.systemText(line)} />

  const isOwn = line.senderId === own
  const name = words.nameOf(line)
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      {!isOwn && own === 'user' && <SupportBadge isBot={line.senderId === 'bot'} size={FACE} />}
      <View style={styles.words}>
        {name !== '' && (
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        )}
        <Content line={line} isOwn={isOwn} />
        <Mark line={line} isOwn={isOwn} />
        {isUnread(line, own) && <SeenMark line={line} />}
      </View>
    </View>
  )
}

/** Written by a person of the other side. */
const isUnread = ({ senderId, status }: ShownLine, own: SupportSide) =>
  senderId !== own && senderId !== 'bot' && status !== 'read'

function SystemLine({ text }: { text: string }) {
  return (
    <View style={styles.system}>
      <View style={styles.pill}>
        <Text style={styles.systemText}>{text}</Text>
      </View>
    </View>
  )
}

function Content({ line, isOwn }: { line: ShownLine; isOwn: boolean }) {
  const isPhoto = line.messageType === 'image' && Boolean(line.media?.originalUrl)
  const isAnswer = line.senderId === 'bot'
  const { own, words } = useSupportView()
  const said = useSaid(isOwn ? '' : words.nameOf(line) || (words.asker ?? ''))
  const spoken = useSpoken(line)
  const Words = isPhoto ? ImageContent : TextContent
  return (
    <View style={[line.status === 'failed' && styles.failed, isAnswer && own === 'staff' && styles.quiet]}>
      <BubbleBox
        isOwn={isOwn}
        look={isPhoto ? 'picture' : 'bubble'}
        label={said(spoken)}
        text={line.content}
        hasButton={isPhoto || isAnswer}
      >
        <Words {...{ said, isOwn }} message={line} onGiftPress={nothing} />
        {isAnswer && <SupportAnswer line={line} />}
      </BubbleBox>
    </View>
  )
}

const nothing = () => {}

/** When it was written, or how far an own one has come. */
function Mark({ line, isOwn }: { line: ShownLine; isOwn: boolean }) {
  const { own, words, onFailed } = useSupportView()
  const style = [styles.mark, isOwn && styles.ownMark]
  if (line.status === 'failed') {
    return (
      <Pressable role="button" hitSlop={spacing.md} onPress={() => onFailed?.(line)}>
        <Text style={[style, styles.failedMark]}>{words.failed}</Text>
      </Pressable>
    )
  }
  const time = dateText(line.sentAt, 'HH:mm')
  // The staff see it of each of their lines.
  const isSeen = line.isSeen || (own === 'staff' && isOwn && line.status === 'read')
  return (
    <Text style={style}>{line.status === 'sending' ? words.sending : time + (isSeen ? ` · ${words.seen}` : '')}</Text>
  )
}

/** Tells once a line of the other side has been before somebody's eyes. */
function SeenMark({ line: { key, _id } }: { line: ShownLine }) {
  const part = useRef<View>(null)
  const { isSeen, onSeen } = useSupportView()
  const isRead = useInView(key, part) && isSeen
  const tell = useEffectEvent(() => onSeen(_id))
  useEffect(() => {
    if (isRead) tell()
  }, [isRead])
  return <View ref={part} style={styles.seen} />
}

const FACE = 34

const styles = StyleSheet.create({
  system: { alignItems: 'center', marginTop: spacing.md },
  pill: {
    maxWidth: '90%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  systemText: { ...typography.caption, color: colors.textSecondary, textAlign: 'center' },
  row: { flexDirection: 'row', gap: spacing.sm, marginTop: spacing.md },
  ownRow: { justifyContent: 'flex-end' },
  words: { flexShrink: 1, maxWidth: '80%' },
  name: { ...typography.caption, alignSelf: 'flex-start', marginBottom: spacing.xs, color: colors.textSecondary },
  failed: { opacity: 0.6 },
  // Colleagues read it, nobody has to answer it.
  quiet: { opacity: 0.75 },
  mark: { ...typography.xs, marginTop: 2, marginHorizontal: spacing.xs, color: colors.textMuted },
  ownMark: { textAlign: 'right' },
  failedMark: { color: colors.error, textDecorationLine: 'underline' },
  seen: { height: 1 },
})
