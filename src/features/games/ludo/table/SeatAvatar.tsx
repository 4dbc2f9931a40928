import type { Ref } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { avatarUri } from '../l106'
import { AVATAR_RING, IMG, IMG_FILL } from '../ludoAssets'
import type { LudoPlayer } from '../ludoState'
import { COLOR_HEX } from './boardSizes'
import { SEAT_AVATAR, SEAT_RING } from './seatSizes'
import { TimerPie } from './TimerPie'

type SeatAvatarProps = {
  player: LudoPlayer
  scale: number
  timer?: { deadline: number; totalMs: number } | null
  shakeTick?: number
  onAvatarPress?: () => void
  avatarRef?: Ref<View>
}

/** The player's picture in a ring of their colour, under what has become of them. */
export function SeatAvatar({ player, scale, timer, shakeTick = 0, onAvatarPress, avatarRef }: SeatAvatarProps) {
  const { name, avatar, color, status, rank, ice } = player
  const block = { width: SEAT_RING * scale, height: SEAT_RING * scale }
  const size = SEAT_AVATAR * scale
  const picture = { uri: avatarUri(avatar) }
  return (
    <View ref={avatarRef} collapsable={false} style={block}>
      <Animated.View style={shakeTick > 0 && shake(scale, shakeTick)}>
        <Pressable
          role={onAvatarPress ? 'button' : 'img'}
          aria-label={localizeHiddenName(name)}
          disabled={!onAvatarPress}
          onPress={onAvatarPress}
          style={[styles.middle, block]}
        >
          <View style={[styles.picture, circle(size)]}>
            <FrescoImage source={picture} fallbackSource={IMG.defaultAvatar} style={IMG_FILL} />
            {timer && <TimerPie size={size} {...timer} />}
            {status === 'robot' && !rank && <Cover shade="rgba(0,0,0,0.55)" picture={IMG.robot} size={28 * scale} />}
            {ice && <Cover shade="rgba(150,215,255,0.5)" />}
            {status === 'surrendered' && <Cover shade="rgba(0,0,0,0.6)" picture={IMG.out} size={38 * scale} />}
            <View style={[IMG_FILL, circle(size), { borderWidth: 2.5 * scale, borderColor: COLOR_HEX[color] }]} />
          </View>
          <FrescoImage source={AVATAR_RING[color]} style={IMG_FILL} />
        </Pressable>
      </Animated.View>
    </View>
  )
}

const Cover = ({ shade, picture, size }: { shade: string; picture?: string; size?: number }) => (
  <View style={[IMG_FILL, styles.middle, { backgroundColor: shade }]}>
    {picture && <FrescoImage source={picture} resizeMode="contain" style={{ width: size, height: size }} />}
  </View>
)

/** To the left and the right, less and less. */
const swings = [
  [0, 0],
  [45, -4],
  [115, 4],
  [175, -2.4],
  [225, 1.6],
  [270, 0],
] as const
const SHAKE_MS = 270

/** Differs by a hair from one tick to the next: equal ones wouldn't play again. */
function shake(scale: number, tick: number) {
  const frames = swings.map(([ms, x]) => {
    const translateX = x * scale * (1 + (tick % 2) / 1000)
    return [`${(100 * ms) / SHAKE_MS}%`, { transform: [{ translateX }] }]
  })
  return {
    animationName: Object.fromEntries(frames),
    animationDuration: SHAKE_MS,
    animationTimingFunction: 'ease-in-out',
  } as const
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  picture: { overflow: 'hidden' },
})
