import { Pressable, StyleSheet, Text, View } from 'react-native'
import { closesKeyboard } from '@/features/chat/composer/ComposerBar'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { frameScaleFromUrl } from '@/features/people/frameScaleFromUrl'
import { UserBadgeRow } from '@/features/people/UserBadgeRow'
import type { UserLine } from '@/features/visit/chat/chatTypes'
import { MessageBubble } from '@/features/visit/chat/MessageBubble'
import { useLightMode } from '@/features/visit/roomSettings'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { type SpokenAction, spokenActions } from '@/platform/screen/spokenActions'
import { Icon } from '@/ui/Icon'
import { AtRest } from '@/ui/lists/AtRest'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { LinkedText } from '@/ui/text/LinkedText'
import { useLinkActions } from '@/ui/text/useLinkActions'
import { colors, MOST_LINES, palette, radius, spacing, typography } from '@/ui/theme'
import { startReply } from './chatInput'
import { imageBox } from './imageBox'
import { PulledLine } from './SwipeToReply'

const LONG_PRESS_MS = 300

export type UserMessageProps = {
  line: UserLine
  onAvatarPress?: (userId: string) => void
  onImagePress?: (url: string) => void
  onImageLongPress?: (line: UserLine) => void
}

/** What somebody in the room has said. */
export function UserMessage({ line, onAvatarPress, ...onPicture }: UserMessageProps) {
  return (
    <PulledLine line={line} style={styles.line}>
      <Sender line={line} onPress={onAvatarPress} />
      <View style={styles.content}>
        <SenderName line={line} />
        {!line.isPlain && <SenderBadges line={line} />}
        {line.replyTo && <Quote {...line.replyTo} />}
        {line.image ? <ChatPicture line={line} image={line.image} {...onPicture} /> : <ChatText line={line} />}
      </View>
    </PulledLine>
  )
}

const PICTURE = 30
const SENDER = 40

function Sender({ line, onPress }: { line: UserLine; onPress?: (userId: string) => void }) {
  const { senderId, avatar, equippedFrameUrl, isPlain, username } = line
  const isLight = useLightMode()
  const frame = isLight || isPlain ? null : equippedFrameUrl
  const side = frame ? PICTURE * frameScaleFromUrl(frame) - spacing.s6 : 0
  return (
    <Pressable
      role="button"
      aria-label={username}
      disabled={!onPress || !senderId}
      onPress={() => onPress?.(senderId)}
      style={[styles.sender, side > SENDER && { width: side, height: side }]}
    >
      <AvatarWithFrame
        profilePicture={avatar}
        name={username}
        equippedFrameUrl={frame}
        size={PICTURE}
        animated={false}
        frameOverflow
      />
    </Pressable>
  )
}

function SenderName({ line: { username, isHost, vipLevel, equippedNickEffect } }: { line: UserLine }) {
  return (
    <View style={styles.row}>
      {isHost && <Icon name="shield-checkmark" size={13} color={palette.magenta.light} />}
      <ColoredUsername
        username={username}
        vipLevel={vipLevel}
        nickEffect={equippedNickEffect}
        numberOfLines={1}
        // A moving name would lie below its own shadow.
        style={[styles.name, isHost && styles.host, !equippedNickEffect && styles.outlined]}
      />
    </View>
  )
}

function SenderBadges({ line }: { line: UserLine }) {
  const { age, gender, vipLevel, wealthLevel, charmingLevel, appRole, businessRoles, badges = [] } = line
  return (
    // Before each line they would all be read out.
    <View aria-hidden style={styles.row}>
      <UserBadgeRow
        size="sm"
        role={appRole}
        style={styles.badges}
        {...{ age, gender, vipLevel, wealthLevel, charmingLevel, businessRoles }}
      />
      {badges.map((badge, i) => (
        <FrescoImage key={i} source={badge} resizeMode="contain" style={styles.badge} />
      ))}
      <Text style={styles.sparkle}>✨</Text>
    </View>
  )
}

function Quote({ name, text }: { name?: string; text?: string }) {
  return (
    <View style={styles.quote}>
      <View style={styles.bar} />
      <View style={styles.quoted}>
        <Text numberOfLines={1} style={styles.quotedName}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.quotedText}>
          {text}
        </Text>
      </View>
    </View>
  )
}

/** Others pull a line to answer it. */
function useAnswer(line: UserLine): SpokenAction[] {
  const t = useText('components')
  return line.messageId ? [{ name: 'reply', label: t('chatDetail.reply'), run: () => startReply(line) }] : []
}

function ChatText({ line }: { line: UserLine }) {
  const { text, bubble } = line
  const actions = [...useAnswer(line), ...useLinkActions(text)]
  const handleCopyMessage = () => copyText(text)
  return (
    // As wide as there is room, so that the bubble can measure itself by it; only the bubble can be pressed.
    <Pressable
      {...closesKeyboard}
      {...spokenActions(actions)}
      delayLongPress={LONG_PRESS_MS}
      onLongPress={handleCopyMessage}
      style={styles.bubbleRow}
    >
      <MessageBubble bubble={bubble}>
        <LinkedText
          numberOfLines={MOST_LINES}
          style={styles.text}
          linkStyle={styles.link}
          onLongPress={handleCopyMessage}
        >
          {text}
        </LinkedText>
      </MessageBubble>
    </Pressable>
  )
}

type ChatPictureProps = Pick<UserMessageProps, 'line' | 'onImagePress' | 'onImageLongPress'> & {
  image: NonNullable<UserLine['image']>
}

function ChatPicture({ line, image: { url, width, height }, onImagePress, onImageLongPress }: ChatPictureProps) {
  const t = useText('liveRoom')
  const answer = useAnswer(line)
  return (
    <Pressable
      role="button"
      aria-label={t('roomImage.title')}
      {...spokenActions(answer)}
      delayLongPress={LONG_PRESS_MS}
      onPress={() => onImagePress?.(url)}
      onLongPress={() => onImageLongPress?.(line)}
      style={[styles.picture, imageBox(width, height)]}
    >
      {/* Somebody has sent it because it moves. */}
      <AtRest value={false}>
        <FrescoImage source={url} style={StyleSheet.absoluteFill} />
      </AtRest>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: spacing.s6 },
  // As wide as most frames, so that names begin below each other.
  sender: { width: SENDER, height: SENDER, alignItems: 'center', justifyContent: 'center' },
  content: { flex: 1, gap: 3 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.xs },
  name: { ...typography.caption, flexShrink: 1, fontWeight: '700', color: palette.cyan.light },
  host: { color: palette.magenta.light },
  // Names stand on the room's own background, whatever it is.
  outlined: {
    textShadowColor: palette.overlay.dimmer,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
  badges: { flexShrink: 1 },
  badge: { width: 16, height: 16 },
  sparkle: { fontSize: 11, lineHeight: 16 },
  quote: {
    alignSelf: 'flex-start',
    maxWidth: '92%',
    flexDirection: 'row',
    gap: spacing.s6,
    padding: spacing.xs,
    paddingRight: spacing.s10,
    borderRadius: radius.sm,
    backgroundColor: palette.overlay.base,
  },
  bar: { width: 3, borderRadius: 2, backgroundColor: colors.accent },
  quoted: { flexShrink: 1 },
  quotedName: { ...typography.xs, fontWeight: '700', color: palette.magenta.light },
  quotedText: { ...typography.xs, color: colors.textSecondary },
  bubbleRow: { pointerEvents: 'box-none' },
  text: { ...typography.body, color: colors.text },
  link: { color: palette.cyan.light },
  picture: {
    overflow: 'hidden',
    borderRadius: radius.md,
    backgroundColor: palette.overlay.base,
  },
})
