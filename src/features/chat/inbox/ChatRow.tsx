import { Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { CountBadge } from '@/ui/CountBadge'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { type ListedChat, previewOf, timeTextOf, unreadOf } from './chatRows'

const HOLD_MS = 350

type ChatRowProps = {
  chat: ListedChat
  /** The server's time, so that "now" doesn't last. */
  now?: number
  onPress: (chat: ListedChat) => void
  onLongPress: (chat: ListedChat) => void
}

/** Somebody to write to: the last message, when it came, and how many wait to be read. */
export function ChatRow({ chat, now, onPress, onLongPress }: ChatRowProps) {
  const t = useText('components')
  const { name, avatar, vip, online } = toPerson(chat.friend, { byName: true })
  const unread = unreadOf(chat)
  return (
    <Pressable
      role="button"
      delayLongPress={HOLD_MS}
      onPress={() => onPress(chat)}
      onLongPress={() => onLongPress(chat)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <AvatarWithFrame profilePicture={avatar} name={name} isOnline={online} size={36} animated={false} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <ColoredUsername username={name} vipLevel={vip} numberOfLines={1} animated={false} style={styles.name} />
          <Text numberOfLines={1} style={styles.time}>
            {timeTextOf(chat, t, now)}
          </Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.preview, unread > 0 && styles.unread]}>
            {previewOf(chat, t)}
          </Text>
          <CountBadge count={unread} />
        </View>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 68,
    paddingHorizontal: spacing.lg,
    // In browsers, a held mouse would select the text.
    userSelect: 'none',
  } as ViewStyle,
  pressed: { backgroundColor: palette.glass.base },
  lines: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 20 },
  name: { flexShrink: 1, ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  time: { ...typography.caption, flexShrink: 0, marginLeft: 'auto', color: colors.textMuted },
  preview: { ...typography.bodySm, flex: 1, color: colors.textSecondary },
  unread: { fontWeight: typography.weight.bold, color: colors.text },
})
