import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { openFamily } from '@/features/family/openFamily'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { colors, gradients, radius, shadows, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

/** What people open most. */
export function OwnTiles() {
  const t = useText('screens')
  const family = useAction({ send: openFamily })
  return (
    <View style={styles.row}>
      <Tile emoji="⭐" colors={gradients.goldDeep} label={t('profile.userLevel')} onPress={() => go('UserLevel')} />
      <Tile emoji="🛡️" colors={gradients.cyan} label={t('profile.family')} busy={family.busy} onPress={family.run} />
      <Tile emoji="🏅" colors={gradients.magentaDeep} label={t('profile.badges')} onPress={() => go('RewardCenter')} />
      <Tile
        emoji="🛍️"
        colors={gradients.success}
        label={t('profile.myLook')}
        onPress={() => go('Mall', { inventoryOnly: true })}
      />
    </View>
  )
}

type TileProps = {
  emoji: string
  colors: readonly [string, string]
  label: string
  busy?: boolean
  onPress: () => void
}

const Tile = ({ emoji, colors: gradient, label, busy, onPress }: TileProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-busy={busy}
    onPress={() => onPress()}
    style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
  >
    <GradientBox colors={gradient} style={styles.box}>
      {busy ? <ActivityIndicator color={colors.white} /> : <Text style={styles.emoji}>{emoji}</Text>}
    </GradientBox>
    <Text numberOfLines={2} style={styles.label}>
      {label}
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center', gap: spacing.s6 },
  pressed: { opacity: 0.7 },
  box: {
    ...shadows.sm,
    width: 54,
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
  },
  emoji: { fontSize: 26, lineHeight: 34 },
  label: { ...typography.caption, color: colors.text, textAlign: 'center' },
})
