import { type ReactNode, type Ref, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts, radius } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import type { LudoPlayer } from '../ludoState'
import { DICE_BOX } from './DiceBox'
import { SeatAvatar } from './SeatAvatar'
import { SeatLine } from './SeatLine'
import { SEAT_RING, SEAT_VOICE_W } from './seatSizes'
import { Trophy } from './Trophy'
import { VoiceMeter, type VoiceState } from './VoiceMeter'

type SeatProps = {
  player: LudoPlayer
  /** 0 top left, 1 top right, 2 bottom right, 3 bottom left. */
  corner: number
  scale: number
  isMe: boolean
  /** Of the turn, while the player is to act. */
  timer?: { deadline: number; totalMs: number } | null
  dice?: ReactNode
  payButton?: ReactNode
  emoji?: string | null
  /** For the "Take over" button too. */
  onAvatarPress?: () => void
  onGiftPress?: () => void
  /** Left out, no room is kept for it. */
  voice?: VoiceState | null
  /** The picture shakes when it changes. */
  shakeTick?: number
  /** For measuring where the picture stands. */
  avatarRef?: Ref<View>
}

/** One player beside the board. What they do stands towards the middle of the table. */
export function Seat({ player, corner, scale, isMe, dice, payButton, voice, emoji, onGiftPress, ...rest }: SeatProps) {
  const [payWidth, setPayWidth] = useState(0)
  const isRight = corner === 1 || corner === 2
  const side = [styles.row, isRight && styles.mirrored]
  const gap = { marginHorizontal: 4 * scale }
  return (
    <View style={side}>
      {/* Weighs against the button on the other side: the picture stays where it is. */}
      {payButton && <View style={{ width: payWidth }} />}
      {voice !== undefined &&
        (player.isBot ? <View style={{ width: SEAT_VOICE_W * scale }} /> : <VoiceMeter voice={voice} scale={scale} />)}
      <View style={[styles.person, { width: SEAT_RING * scale }]}>
        <SeatAvatar player={player} scale={scale} {...rest} />
        <SeatLine player={player} scale={scale} isMe={isMe} onTakeOver={rest.onAvatarPress} />
        {onGiftPress && <GiftButton scale={scale} isRight={isRight} onPress={onGiftPress} />}
        {emoji && <Bubble emoji={emoji} scale={scale} isRight={isRight} />}
      </View>
      <View style={[side, styles.side, gap, { height: SEAT_RING * scale }]}>
        {player.rank ? <Trophy rank={player.rank} scale={scale} /> : null}
        <View style={[gap, { minWidth: DICE_BOX.width * scale }]}>{dice}</View>
        {payButton && (
          <View onLayout={({ nativeEvent }) => setPayWidth(Math.round(nativeEvent.layout.width))}>{payButton}</View>
        )}
      </View>
    </View>
  )
}

type FloatingProps = { scale: number; isRight: boolean }

function GiftButton({ scale, isRight, onPress }: FloatingProps & { onPress: () => void }) {
  const t = useText('components')
  const side = 24 * scale
  const reach = -6 * scale
  const place = isRight ? { left: reach } : { right: reach }
  return (
    <Pressable
      role="button"
      aria-label={t('chatDetail.sendGift')}
      hitSlop={6}
      onPress={onPress}
      style={[styles.floating, { top: -4 * scale }, place]}
    >
      <FrescoImage source={IMG.gift} style={{ width: side, height: side }} />
    </Pressable>
  )
}

const Bubble = ({ emoji, scale, isRight }: FloatingProps & { emoji: string }) => (
  <View style={[styles.floating, styles.bubble, { top: -18 * scale }, isRight ? styles.right : styles.left]}>
    <Text allowFontScaling={false} style={{ fontFamily: fonts.sans, fontSize: 22 * scale }}>
      {emoji}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  mirrored: { flexDirection: 'row-reverse' },
  person: { alignItems: 'center', zIndex: 1 },
  side: { alignItems: 'center' },
  floating: { position: 'absolute' },
  left: { left: 0 },
  right: { right: 0 },
  bubble: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: radius.r14,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
})
