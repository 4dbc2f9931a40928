import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { IMG } from '../ludoAssets'
import { PrizeChip } from './PrizeChip'
import type { TableGeometry } from './tableGeometry'

type TopBarProps = {
  controller: Ludo106Controller
  geometry: TableGeometry
  onRules: () => void
  onSettings: () => void
}

/** Of a table on a page of its own. Its ends line up with the board. */
export function TopBar({ controller, geometry, onRules, onSettings }: TopBarProps) {
  const t = useText('screens')
  const { board, scale, topBar } = geometry
  return (
    <View style={[styles.bar, { height: topBar, gap: 8 * scale, paddingHorizontal: Math.max(8, board.left) }]}>
      <BarButton picture={IMG.rule} label={t('ludo106.rules')} size={38 * scale} onPress={onRules} />
      <PrizeChip controller={controller} scale={scale} variant="full" />
      <View style={styles.space} />
      <BarButton picture={IMG.settings} label={t('ludo106.settings')} size={38 * scale} onPress={onSettings} />
    </View>
  )
}

type BarButtonProps = { picture: string; label: string; size: number; onPress: () => void }

const BarButton = ({ picture, label, size, onPress }: BarButtonProps) => (
  <Pressable role="button" aria-label={label} hitSlop={6} onPress={onPress}>
    <FrescoImage source={picture} resizeMode="contain" style={{ width: size, height: size }} />
  </Pressable>
)

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, flexDirection: 'row', alignItems: 'center' },
  space: { flex: 1 },
})
