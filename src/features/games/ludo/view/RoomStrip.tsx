import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { fonts, radius } from '@/ui/theme'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { IMG } from '../ludoAssets'
import { SEAT_RING } from '../table/seatSizes'
import { PrizeChip } from './PrizeChip'
import type { TableGeometry } from './tableGeometry'
import { isWatching } from './tableRules'

type RoomStripProps = { controller: Ludo106Controller; geometry: TableGeometry; onSettings: () => void }

/** Between the upper seats of a table in a room, which has no bars. */
export function RoomStrip({ controller, geometry, onSettings }: RoomStripProps) {
  const t = useText('screens')
  const { columnTop, scale, seatScale } = geometry
  const hasPrize = useLudo(controller, ({ prize }) => prize > 0)
  const isWatcher = useLudo(controller, isWatching)
  return (
    <>
      <View style={[styles.strip, { top: columnTop, height: SEAT_RING * seatScale }]}>
        {hasPrize && <PrizeChip controller={controller} scale={scale} variant="room" />}
        {isWatcher && (
          <View style={[styles.chip, { height: 24 * scale }]}>
            <Icon name="eye-outline" size={14 * scale} color={WATCHING} />
            <Text allowFontScaling={false} style={[styles.word, { fontSize: 11.5 * scale }]}>
              {t('ludo106.room.watching')}
            </Text>
          </View>
        )}
      </View>
      <Pressable
        role="button"
        aria-label={t('ludo106.settings')}
        hitSlop={6}
        onPress={onSettings}
        style={[
          styles.tab,
          {
            top: 4 * scale,
            width: 50 * scale,
            height: 36 * scale,
            borderTopLeftRadius: 18 * scale,
            borderBottomLeftRadius: 18 * scale,
          },
        ]}
      >
        <FrescoImage source={IMG.settings} resizeMode="contain" style={{ width: 28 * scale, height: 28 * scale }} />
      </Pressable>
    </>
  )
}

const WATCHING = '#cfefff'

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: radius.r12,
    backgroundColor: 'rgba(70,200,255,0.18)',
  },
  word: { fontFamily: fonts.sans, color: WATCHING },
  tab: {
    position: 'absolute',
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(10,40,90,0.85)',
  },
})
