import { StyleSheet, Text } from 'react-native'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'
import { isFreeItem, type MallItem } from './mallItems'

export function PriceLine({ item }: { item: MallItem }) {
  const t = useText('screens')
  return (
    <Text numberOfLines={1} style={styles.price}>
      {isFreeItem(item) ? t('mall.free') : <CoinAmount value={item.coinPrice} />}
    </Text>
  )
}

const styles = StyleSheet.create({
  price: { ...typography.bodySm, fontWeight: typography.weight.medium, textAlign: 'center', color: colors.goldLight },
})
