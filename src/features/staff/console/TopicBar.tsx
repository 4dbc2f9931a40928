/*
 * Draws the chat's topic as a pill and, for a chat queued outside working hours, a note beside it.
 * The caller grants the right to change the topic by passing onPress: without it the pill is
 * disabled and has no pencil. A topic that is missing or has no Turkish word reads as not chosen.
 */
import type { SupportSession } from '@protocol/support'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { SUPPORT_TOPIC_TR } from '../supportWords'

type TopicBarProps = {
  session: SupportSession
  /** Changes the topic, for those who may. */
  onPress?: () => void
}

/** What the chat is about, and whether it came in at night. */
export const TopicBar = ({ session: { topic, queuedOffHours }, onPress }: TopicBarProps) => (
  <View style={styles.bar}>
    <Pressable
      role="button"
      disabled={!onPress}
      hitSlop={spacing.sm}
      onPress={onPress}
      style={({ pressed }) => [styles.topic, pressed && styles.pressed]}
    >
      <Icon name="pricetag-outline" size={13} color={colors.primary} />
      <Text numberOfLines={1} style={styles.label}>
        {(topic && SUPPORT_TOPIC_TR[topic]) || 'Konu seçilmedi'}
      </Text>
      {onPress && <Icon name="pencil" size={12} color={colors.textSecondary} />}
    </Pressable>
    {queuedOffHours && <Text style={styles.note}>🌙 mesai dışı geldi</Text>}
  </View>
)

/**
 * Pill and label both have flexShrink, since React Native doesn't shrink items by itself: a long
 * topic is cut to its one line instead of pushing the note out of the row. The pill may be just 28
 * high because hitSlop enlarges the area that takes the touch.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    paddingBottom: spacing.sm,
  },
  topic: {
    flexShrink: 1,
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.s10,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.pill,
  },
  pressed: { backgroundColor: colors.primaryFade },
  label: { ...typography.sm, flexShrink: 1, color: colors.text },
  note: { ...typography.sm, color: colors.textSecondary },
})
