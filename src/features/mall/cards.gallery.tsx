import type { RewardStock } from '@protocol/mall'
import { StyleSheet, View } from 'react-native'
import { Example } from '@/ui/Example'
import { RewardRow } from './rewards/RewardRow'
import { ItemCard } from './shop/ItemCard'
import type { MallItem } from './shop/mallItems'

const LONG = 'Zümrüdüanka kuşunun alevli kanatları'
const laurel: MallItem = {
  _id: 'laurel',
  type: 'frame',
  name: 'Golden Laurel',
  imageUrl: '/art/frames/laurel.webp',
  coinPrice: 300,
  validityDays: 7,
}
const own = { isOwned: true, inventoryItemId: 'copy' }

const cards: [string, MallItem][] = [
  ['For sale', laurel],
  ['Owned', { ...laurel, ownership: own }],
  ['Worn', { ...laurel, ownership: { ...own, isEquipped: true } }],
  ['Free, with a long name', { ...laurel, name: LONG, isFree: true, validityDays: null }],
  ['A theme that is owned', { ...laurel, type: 'theme', imageUrl: '/art/themes/aurora.webp', ownership: own }],
  ['A name', { ...laurel, type: 'nickname', name: 'Legend', coinPrice: 12_500_000 }],
  ['Nothing but an id', { _id: 'bare', type: 'frame' }],
]

const rewards: RewardStock[] = [
  { _id: 'vip', kind: 'vip', vipLevel: 3, label: 'VIP 3', quantity: 2, durationDays: 7 },
  { _id: 'photos', kind: 'room_image', label: LONG, quantity: 120, imageCount: 10 },
]

const nothing = () => {}

/** What can be had, on the cards of the mall and in the reward center. */
export function Gallery() {
  return (
    <>
      <View style={styles.cards}>
        {cards.map(([name, item]) => (
          <Example key={name} name={name}>
            <View style={styles.card}>
              <ItemCard item={item} mode="store" previewLabel="Try Frame" onPreview={nothing} onSend={nothing} />
            </View>
          </Example>
        ))}
      </View>
      <Example name="Rewards">
        {rewards.map((reward) => (
          <RewardRow key={reward._id} reward={reward} onSend={nothing} />
        ))}
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  card: { width: 150 },
})
