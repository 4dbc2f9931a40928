import { exampleFor } from '@protocol/rules/specialIds'
import type { SpecialIdPattern } from '@protocol/specialIds'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { ItemTile } from '../ItemTile'
import { CardButton } from '../shop/CardButton'
import { useLayerItem } from '../useLayerItem'
import { BuyIdSheet } from './BuyIdSheet'
import { GiftIdSheet } from './GiftIdSheet'
import { SpecialIdPlate } from './SpecialIdPlate'
import { getSpecialIdPatterns } from './specialIdsApi'
import { lowestPrice } from './specialIdText'

/** The shapes of IDs on sale. */
export function SpecialIdShop() {
  const t = useText('screens')
  const purchase = useLayerItem<SpecialIdPattern>()
  const gift = useLayerItem<SpecialIdPattern>()
  const query = useQuery({
    queryKey: ['specialId', 'patterns'],
    queryFn: getSpecialIdPatterns,
    // Stand there at once when people come back to the tab.
    gcTime: Number.POSITIVE_INFINITY,
  })
  // Prices may have changed since the list was kept.
  const current = (pattern: SpecialIdPattern) => query.data?.find(({ _id }) => _id === pattern._id) ?? pattern
  const drawPattern = (pattern: SpecialIdPattern) => (
    <View style={styles.cell}>
      <PatternCard pattern={pattern} onBuy={purchase.open} onSend={gift.open} />
    </View>
  )
  const onOffer = query.data?.filter(({ prices }) => prices?.length)
  return (
    <>
      <PagedList
        list={wholeList(onOffer, query, idOf)}
        columns={2}
        renderItem={drawPattern}
        texts={{ failed: t('mall.error') }}
        empty={<StateView icon="pricetag-outline" title={t('specialId.noneOnSale')} />}
        contentStyle={styles.grid}
      />
      {purchase.item && (
        <BuyIdSheet
          key={purchase.item._id}
          pattern={current(purchase.item)}
          visible={purchase.isOpen}
          onClose={purchase.close}
        />
      )}
      {gift.item && (
        <GiftIdSheet key={gift.item._id} pattern={current(gift.item)} visible={gift.isOpen} onClose={gift.close} />
      )}
    </>
  )
}

const idOf = ({ _id }: SpecialIdPattern) => _id

type PatternCardProps = {
  pattern: SpecialIdPattern
  onBuy: (pattern: SpecialIdPattern) => void
  onSend: (pattern: SpecialIdPattern) => void
}

function PatternCard({ pattern, onBuy, onSend }: PatternCardProps) {
  const t = useText('screens')
  return (
    <ItemTile
      picture={<SpecialIdPlate value={exampleFor(pattern)} />}
      title={pattern.code}
      line={
        <Text style={styles.price}>
          <CoinIcon size={14} /> {`${grouped(lowestPrice(pattern.prices))}+`}
        </Text>
      }
    >
      <View style={styles.buttons}>
        <CardButton label={t('mall.buy')} isMain onPress={() => onBuy(pattern)} />
        <CardButton label={t('mall.send')} onPress={() => onSend(pattern)} />
      </View>
    </ItemTile>
  )
}

const styles = StyleSheet.create({
  grid: { padding: spacing.s6, paddingBottom: spacing.xxl },
  cell: { flexGrow: 1, padding: spacing.s6 },
  price: { ...typography.bodySm, fontWeight: typography.weight.medium, textAlign: 'center', color: colors.goldLight },
  buttons: { flexDirection: 'row', gap: spacing.s6, marginTop: 'auto' },
})
