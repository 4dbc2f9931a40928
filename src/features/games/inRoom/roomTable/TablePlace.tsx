import type { Ludo106Seat } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { avatarUri } from '../../ludo/l106'
import { AVATAR_RING, IMG, IMG_FILL } from '../../ludo/ludoAssets'
import { ludoColors } from '../../ludo/ludoColors'

type TablePlaceProps = {
  seat: Ludo106Seat
  color: LudoColor
  size: number
  isMine: boolean
  /** Somebody may sit down or get up there now. */
  onPress?: () => void
  onStand: () => void
  onAddRobot?: () => void
  onRemoveRobot?: () => void
}

/** A seat of the room's table: whoever sits there, or a plus sign. */
export function TablePlace(props: TablePlaceProps) {
  const { seat, color, size, isMine, onPress, onStand, onAddRobot, onRemoveRobot } = props
  const t = useText('screens')
  const hidden = useRoom((room) => room.hidden)
  const { name, avatar } = maskHero({ userId: seat?.uid, name: seat?.name, avatar: seat?.avatar }, hidden)
  const label = seat ? (name ?? '') : t('ludo106.room.sit')
  return (
    <View style={[styles.column, { width: size + 6 }]}>
      <Pressable
        role={onPress ? 'button' : 'img'}
        aria-label={label}
        disabled={!onPress}
        onPress={onPress}
        style={({ pressed }) => [styles.middle, { width: size, height: size }, pressed && styles.pressed]}
      >
        <View style={[styles.middle, styles.picture, circle(PICTURE * size)]}>
          {seat ? (
            <FrescoImage source={{ uri: avatarUri(avatar) }} fallbackSource={IMG.defaultAvatar} style={IMG_FILL} />
          ) : (
            <Icon name="add" size={0.4 * size} color={colors.white} />
          )}
        </View>
        <FrescoImage source={AVATAR_RING[color]} style={IMG_FILL} />
        {seat?.isBot && <FrescoImage source={IMG.robot} resizeMode="contain" style={styles.robot} />}
      </Pressable>
      {onRemoveRobot && (
        <Pressable
          role="button"
          aria-label={`${t('common:buttons.delete')} ${label}`}
          hitSlop={10}
          onPress={onRemoveRobot}
          style={styles.remove}
        >
          <Icon name="close" size={14} color={colors.white} />
        </Pressable>
      )}
      <Text numberOfLines={1} style={styles.name}>
        {label}
      </Text>
      {isMine && <SmallButton label={t('ludo106.room.stand')} onPress={onStand} />}
      {onAddRobot && <SmallButton label={t('ludo106.room.addBot')} picture={IMG.robot} onPress={onAddRobot} />}
    </View>
  )
}

const SmallButton = ({ label, picture, onPress }: { label: string; picture?: string; onPress: () => void }) => (
  <Pressable
    role="button"
    hitSlop={6}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    {picture && <FrescoImage source={picture} resizeMode="contain" style={styles.icon} />}
    <FittingText minScale={0.6} style={styles.word}>
      {label}
    </FittingText>
  </Pressable>
)

/** Within its ring. */
const PICTURE = 0.74

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing.s2 },
  middle: { alignItems: 'center', justifyContent: 'center' },
  picture: { overflow: 'hidden', backgroundColor: ludoColors.shade },
  pressed: { opacity: 0.8, transform: [{ scale: 0.95 }] },
  robot: { position: 'absolute', left: 0, bottom: 0, width: 22, height: 22 },
  remove: {
    ...circle(20),
    position: 'absolute',
    top: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.error,
  },
  name: { ...typography.caption, maxWidth: '100%', fontWeight: typography.weight.semibold, color: colors.text },
  button: {
    maxWidth: '100%',
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s2,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: ludoColors.shade,
  },
  icon: { width: 16, height: 16 },
  word: { ...typography.sm, flexShrink: 1, fontWeight: typography.weight.bold, color: ludoColors.gold },
})
