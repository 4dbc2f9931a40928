import { Pressable, StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'

/** The way back, and the own coins. */
export function LobbyTopBar({ onBack }: { onBack: () => void }) {
  const t = useText('screens')
  const { yuvoCoins } = useWallet()
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label={t('common:buttons.back')} hitSlop={4} onPress={onBack}>
        <FrescoImage source={IMG.back} style={styles.back} />
      </Pressable>
      <View style={styles.balance}>
        <FrescoImage source={IMG.coin} style={styles.coin} />
        <Text style={styles.coins}>{short(yuvoCoins, 'stake')}</Text>
        <Pressable
          role="button"
          aria-label={t('ludo106.recharge')}
          hitSlop={8}
          onPress={() => go('Recharge')}
          style={({ pressed }) => [styles.plus, pressed && styles.pressed]}
        >
          <Icon name="add" size={20} color={ludoColors.dark} />
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingHorizontal: spacing.md,
  },
  back: { width: 40, height: 40 },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.xs,
    borderRadius: radius.pill,
    backgroundColor: ludoColors.shade,
  },
  coin: { width: 28, height: 28 },
  coins: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: colors.text },
  plus: { ...circle(28), alignItems: 'center', justifyContent: 'center', backgroundColor: ludoColors.gold },
  pressed: { opacity: 0.7 },
})
