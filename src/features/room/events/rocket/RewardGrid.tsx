/*
 * Draws rewards as a centred, wrapping grid of square cells, at most four to a row. The number of
 * rewards alone settles the side of the cells, the gap between them and the margin of the grid.
 * One size record then goes down to each cell, which places its icon and label by it. The kind of
 * icon picks between a coin, a picture from an address and a glyph.
 */
import { StyleSheet, View } from 'react-native'
import { CoinPicture } from '@/features/wallet/CoinPicture'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { fonts, typography } from '@/ui/theme'
import { cellLabel } from './rewardCells'
import { rocketPicture } from './rocketLooks'
import type { RewardCell } from './rocketState'

const LIGHT = '#FDE3B1'
const IN_A_ROW = 4

/** Fewer rewards are drawn larger. `icon` is how far the icon lies from the top, `label` the text from the bottom. */
const sizes = {
  large: { side: 120, box: 60, icon: 19, label: 17, font: 12 },
  medium: { side: 90, box: 46, icon: 12, label: 12, font: 12 },
  small: { side: 66, box: 35, icon: 8, label: 8, font: 10 },
}
type Size = (typeof sizes)['large']

/**
 * Three medium cells take 3 * 90 + 2 * 8 = 286, four small ones 4 * 66 + 3 * 6 = 282. Both just
 * fit the 288 that RocketCard leaves inside on a window 360 wide, so larger sides or gaps would
 * wrap sooner there.
 */
const sizeFor = (count: number): Size => (count < 3 ? sizes.large : count === 3 ? sizes.medium : sizes.small)
const gapFor = (count: number) => (count < 2 ? 0 : count < 4 ? 8 : 6)
/** Above and below: the card hardly changes its height. */
const marginFor = (count: number) => [55, 55, 70, 82][count - 1] ?? 45

/** What somebody has got. */
export function RewardGrid({ rewards, mvp }: { rewards: readonly RewardCell[]; mvp: boolean }) {
  const count = rewards.length
  const size = sizeFor(count)
  const columnGap = gapFor(count)
  // An upper limit only: it makes a fifth small cell start a second row even where the parent is
  // wider than 282.
  const width = IN_A_ROW * size.side + (IN_A_ROW - 1) * columnGap
  return (
    <View style={[styles.grid, { maxWidth: width, columnGap, marginVertical: marginFor(count) }]}>
      {rewards.map((cell) => (
        <Cell key={cell.key} cell={cell} size={size} mvp={mvp} />
      ))}
    </View>
  )
}

function Cell({ cell, size, mvp }: { cell: RewardCell; size: Size; mvp: boolean }) {
  const t = useText('liveRoom')
  const { side, box, icon, label, font } = size
  // For the MVP the side is part of the file name, so a new value in the sizes needs a picture of
  // that name. The others share one picture, stretched to the side.
  const face = mvp ? `ic_treasure_box_mvp_item_bg_${side}.webp` : 'ic_treasure_box_item_bg_120.webp'
  return (
    <View style={[styles.cell, { width: side, height: side }]}>
      <FrescoImage source={rocketPicture(face)} resizeMode="stretch" autoPlay={false} style={StyleSheet.absoluteFill} />
      <View style={[styles.icon, { top: icon, width: box, height: box }]}>
        <CellIcon cell={cell} box={box} />
      </View>
      <FittingText minScale={0.66} style={[styles.label, { bottom: label, fontSize: font, lineHeight: font + 4 }]}>
        {cellLabel(t, cell)}
      </FittingText>
    </View>
  )
}

function CellIcon({ cell: { icon, imageUrl }, box }: { cell: RewardCell; box: number }) {
  if (icon === 'coin') return <CoinPicture step={2} size={box} />
  if (icon === 'image')
    return <FrescoImage source={imageUrl} resizeMode="contain" style={{ width: box, height: box }} />
  // What is left is 'car' or 'frame'; anything but a car gets the aperture.
  return <Icon name={icon === 'car' ? 'car-sport' : 'aperture'} size={0.75 * box} color={LIGHT} />
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 8 },
  cell: { alignItems: 'center' },
  icon: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  label: {
    position: 'absolute',
    right: 4,
    left: 4,
    fontFamily: fonts.sans,
    fontWeight: typography.weight.semibold,
    textAlign: 'center',
    color: LIGHT,
  },
})
