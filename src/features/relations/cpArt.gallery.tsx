import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { Avatar } from '@/features/people/Avatar'
import { Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { CpSlotImage } from './CpSlotImage'
import { refreshCpAssetsIfStale } from './cpAssets'

const hearts = ['default', 'bestie', 'bfgf', 'couple', 'lover', 'confidant'].map((type) => `cp_heart_${type}`)
const frames = ['gold', 'platinum', 'diamond', 'glory', 'supreme'].map((tier) => `confidant_seat_${tier}`)

/** What couples and confidants wear on their seats. */
export function Gallery() {
  useEffect(refreshCpAssetsIfStale, [])
  return (
    <>
      <Example name="Hearts: default, bestie, bfgf, couple, lover, confidant">
        <Slots names={hearts} />
      </Example>
      <Example name="Confidants from level 6 to 10">
        <Slots names={frames} />
      </Example>
    </>
  )
}

const Slots = ({ names }: { names: string[] }) => (
  <View style={styles.row}>
    {names.map((slot, i) => (
      <View key={slot} style={styles.seat}>
        <Avatar uri={`${BASE_URL}/art/avatar/Pair${i}.webp`} size={64} />
        <CpSlotImage slot={slot} style={styles.art} />
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s40, padding: spacing.xl },
  seat: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center' },
  art: { position: 'absolute', width: 106, height: 106 },
})
