import { StyleSheet, Text } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, typography } from '@/ui/theme'

/** Coins, or that it is free. */
export function FeeText({ fee }: { fee: number }) {
  const t = useText('liveRoom')
  return fee > 0 ? <Coins amount={fee} /> : <Text style={[styles.text, styles.free]}>{t('partySquare.free')}</Text>
}

export const Coins = ({ amount }: { amount: number }) => (
  <Text style={styles.text}>
    <CoinIcon size={14} /> {grouped(amount)}
  </Text>
)

const styles = StyleSheet.create({
  text: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.goldLight },
  free: { color: colors.success },
})
