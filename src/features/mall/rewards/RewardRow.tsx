import type { RewardStock } from '@protocol/mall'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { colors, gradients, palette, radius, sentence, spacing, typography } from '@/ui/theme'
import { isPackType } from '../shop/mallItems'
import { countIn, shortSign } from './rewardItems'
import { useApplyReward } from './useRewardActions'

type RewardRowProps = { reward: RewardStock; onSend: (reward: RewardStock) => void }

/** A reward that waits to be used or given away. */
export function RewardRow({ reward, onSend }: RewardRowProps) {
  const t = useText('screens')
  const { run, busy } = useApplyReward(reward)
  const { label, quantity = 1 } = reward
  return (
    <View role="group" aria-label={label} style={styles.row}>
      <View style={styles.head}>
        <Picture reward={reward} />
        <View style={styles.words}>
          <View style={styles.title}>
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
            <Text style={styles.quantity}>{` ×${quantity}`}</Text>
          </View>
          <Hint reward={reward} />
        </View>
      </View>
      <View style={styles.actions}>
        <RowButton label={t('rewardCenter.self')} busy={busy} onPress={run} />
        <RowButton label={t('mall.send')} icon="paper-plane-outline" isMain onPress={() => onSend(reward)} />
      </View>
    </View>
  )
}

function Picture({ reward }: { reward: RewardStock }) {
  // Badges of higher VIP levels move.
  if (reward.imageUrl) return <EffectMedia uri={reward.imageUrl} loops={0} style={styles.picture} />
  return (
    <GradientBox colors={gradients.goldDeep} style={[styles.picture, styles.sign]}>
      <Text style={styles.signText}>{shortSign(reward)}</Text>
    </GradientBox>
  )
}

/** How much it is, and when it begins. */
function Hint({ reward }: { reward: RewardStock }) {
  const t = useText('screens')
  const count = countIn(reward)
  const size = !isPackType(reward.kind)
    ? t('mall.days', { count: numberOf(reward.durationDays) })
    : reward.kind === 'flying_msg'
      ? t('mall.flyingMsgCount', { count })
      : t('mall.roomImageCount', { count })
  return (
    <Text numberOfLines={2} style={styles.hint}>
      {`${size} · ${isPackType(reward.kind) ? t('rewardCenter.hintPack') : t('rewardCenter.hint')}`}
    </Text>
  )
}

type RowButtonProps = { label: string; icon?: IconName; isMain?: boolean; busy?: boolean; onPress: () => void }

function RowButton({ label, icon, isMain = false, busy = false, onPress }: RowButtonProps) {
  const color = isMain ? colors.primary : colors.text
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, isMain && styles.main, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator size="small" color={color} /> : icon && <Icon name={icon} size={15} color={color} />}
      <Text numberOfLines={1} style={[styles.buttonText, { color }]}>
        {label}
      </Text>
    </Pressable>
  )
}

const PICTURE = 56

const styles = StyleSheet.create({
  row: {
    gap: spacing.md,
    marginHorizontal: spacing.lg,
    marginTop: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  picture: { width: PICTURE, height: PICTURE },
  sign: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  signText: { ...typography.h2, color: palette.bg900 },
  words: { flex: 1, gap: spacing.s2 },
  title: { flexDirection: 'row' },
  label: { ...typography.h3, flexShrink: 1, color: colors.text },
  quantity: { ...typography.h3, color: '#eab308' },
  hint: { ...typography.sm, ...sentence, color: colors.textSecondary },
  actions: { flexDirection: 'row', gap: spacing.sm },
  button: {
    flex: 1,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  main: { backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.6 },
  buttonText: { ...typography.bodySm, fontWeight: typography.weight.semibold },
})
