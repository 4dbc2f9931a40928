import type { Ludo106Seat } from '@protocol/ludo'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, motion, typography } from '@/ui/theme'
import { avatarUri } from '../l106'
import { IMG, IMG_FILL } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import { Radar } from './Radar'

type SeatCircleProps = { seat: Ludo106Seat; size: number; botLabel: string }

/** Who has sat down, or a radar that looks for somebody. */
export function SeatCircle({ seat, size, botLabel }: SeatCircleProps) {
  const inner = 0.9 * size
  return (
    <View style={[styles.column, { width: size + 20 }]}>
      <View style={[styles.middle, { width: size, height: size }]}>
        <View style={[styles.circle, circle(inner)]}>
          {seat ? (
            <Animated.View style={[IMG_FILL, arriving]}>
              <FrescoImage
                source={{ uri: avatarUri(seat.avatar) }}
                fallbackSource={IMG.defaultAvatar}
                style={IMG_FILL}
              />
            </Animated.View>
          ) : (
            <Radar size={inner} />
          )}
        </View>
        <FrescoImage source={IMG.matchFrame} style={IMG_FILL} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {localizeHiddenName(seat?.name) || ' '}
      </Text>
      {/* An empty line keeps the circles level. */}
      <Text style={styles.robot}>{seat?.isBot ? botLabel : ' '}</Text>
    </View>
  )
}

const arriving = {
  animationName: { from: { opacity: 0, transform: [{ scale: 0.4 }] } },
  animationDuration: motion.duration.slow,
} as const

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  circle: { overflow: 'hidden', backgroundColor: ludoColors.shade },
  name: { ...typography.body, maxWidth: '100%', fontWeight: typography.weight.bold, color: colors.text },
  robot: { ...typography.sm, color: colors.textSecondary },
})
