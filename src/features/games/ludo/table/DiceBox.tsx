import type { DiceType } from '@protocol/ludo'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useLoop } from '@/ui/useLoop'
import { IMG, IMG_FILL, PAY_ITEM } from '../ludoAssets'
import { DiceArrow } from './DiceArrow'
import { DieFace, TumblingDie } from './DieFace'
import { LostTurn } from './LostTurn'
import { useRise } from './useRise'

type DiceBoxProps = {
  /** Whose throw it is. */
  name: string
  scale: number
  value: number
  rolling: boolean
  /** Count sixes and lost turns: what rises is played. */
  sixTick: number
  skipTick: number
  /** It may be tapped. */
  enabled: boolean
  payType: DiceType
  onPress?: () => void
  /** On the left half of the table. */
  tailLeft: boolean
}

export const DICE_BOX = { width: 60, height: 54 }

/** The die of the table, beside the player it belongs to. */
export function DiceBox(props: DiceBoxProps) {
  const { name, scale, value, rolling, sixTick, skipTick, enabled, payType, onPress, tailLeft } = props
  const t = useText('screens')
  const loop = useLoop()
  const isSix = useRise(sixTick, 1200)
  const isLost = useRise(skipTick, 1100)
  const isWaiting = enabled && !rolling
  const thrown = rolling || value === 0 ? name : t('ludo106.thrown', { name, value })
  const box = { width: DICE_BOX.width * scale, height: DICE_BOX.height * scale }
  // Away from the tail.
  const left = (tailLeft ? 0.058 : -0.058) * box.width
  return (
    <View style={box}>
      <Pressable
        role={enabled ? 'button' : 'img'}
        aria-label={enabled ? t('ludo106.roll') : thrown}
        disabled={!isWaiting}
        hitSlop={10}
        onPress={onPress}
      >
        <Animated.View style={[box, rolling ? loop(shaking, 140) : isWaiting && loop(pulsing, 1040)]}>
          <FrescoImage source={IMG.diceBg} resizeMode="stretch" style={[IMG_FILL, tailLeft && styles.mirrored]} />
          <View style={[IMG_FILL, styles.die, { left }]}>
            {rolling ? <TumblingDie value={value} scale={scale} /> : <DieFace value={value} size={42 * scale} />}
            {isSix && !rolling && <Burst key={sixTick} size={96 * scale} />}
          </View>
          {isLost && <LostTurn scale={scale} />}
          {payType !== 0 && enabled && <PayMark type={payType} scale={scale} />}
        </Animated.View>
      </Pressable>
      {isWaiting && <DiceArrow size={44 * scale} left={left} />}
    </View>
  )
}

const Burst = ({ size }: { size: number }) => (
  <FrescoImage source={IMG.dicePoint6} fromStart style={[styles.above, { width: size, height: size }]} />
)

const PayMark = ({ type, scale }: { type: keyof typeof PAY_ITEM; scale: number }) => {
  const side = 26 * scale
  // No further to the right: there it says how many are left.
  const place = { top: -12 * scale, right: -4 * scale, width: side, height: side }
  return <FrescoImage source={PAY_ITEM[type]} style={[styles.above, place]} />
}

const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] })
const shaking = { from: turned(-8), '50%': turned(8), to: turned(-8) }
const scaled = (scale: number) => ({ transform: [{ scale }] })
const pulsing = { from: scaled(1), '50%': scaled(1.06), to: scaled(1) }

const styles = StyleSheet.create({
  mirrored: { transform: [{ scaleX: -1 }] },
  die: { alignItems: 'center', justifyContent: 'center' },
  above: { position: 'absolute' },
})
