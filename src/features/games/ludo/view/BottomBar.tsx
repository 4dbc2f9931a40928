/*
 * Lays a row of controls along the lower edge of the table: emoji on the left, sound on the right,
 * and between them a chip while a robot is playing. Who watches and whether a robot plays come
 * from the controller's state through the table rules, while the muting comes from the sound
 * module. Emoji and taking over are handed to the caller, and only the sound is switched right
 * here.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon, type IconName } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { IMG } from '../ludoAssets'
import { setSoundMuted, useSoundMuted } from '../sound/ludoSound'
import type { TableGeometry } from './tableGeometry'
import { hasRobot, isWatching } from './tableRules'

type BottomBarProps = {
  controller: Ludo106Controller
  geometry: TableGeometry
  onEmoji: () => void
  onTakeOver: () => void
}

/** Of a table on a page of its own. */
export function BottomBar({ controller, geometry, onEmoji, onTakeOver }: BottomBarProps) {
  const t = useText('screens')
  // The icon and the label tell the present state, and a press sets the opposite.
  const isMuted = useSoundMuted()
  const isWatcher = useLudo(controller, isWatching)
  const isRobotPlaying = useLudo(controller, hasRobot)
  const { board, bottomBar, scale } = geometry
  // Only the icon grows with the table. The circle around it stays at 42 points, so at scale 1.5
  // an icon of 36 still fits.
  const size = 24 * scale
  // The sides follow the board's left edge but keep at least 14 points: a board at 4 gives 14, one
  // at 60 gives 60. A watcher gets an empty circle in place of the emoji button, which keeps the
  // middle centred and the sound button where it was.
  return (
    <View style={[styles.bar, { height: bottomBar, paddingHorizontal: Math.max(14, board.left) }]}>
      {isWatcher ? (
        <View style={styles.round} />
      ) : (
        <Round icon="happy-outline" label={t('ludo106.emoji')} size={size} onPress={onEmoji} />
      )}
      <View style={styles.middle}>
        {isRobotPlaying && (
          <Pressable
            role="button"
            onPress={onTakeOver}
            style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
          >
            <FrescoImage source={IMG.robot} resizeMode="contain" style={styles.robot} />
            <FittingText minScale={0.6} style={styles.words}>
              {t('ludo106.autoPlaying')}
            </FittingText>
          </Pressable>
        )}
      </View>
      <Round
        icon={isMuted ? 'volume-mute-outline' : 'volume-high-outline'}
        label={t(isMuted ? 'ludo106.soundOff' : 'ludo106.soundOn')}
        size={size}
        onPress={() => setSoundMuted(!isMuted)}
      />
    </View>
  )
}

type RoundProps = { icon: IconName; label: string; size: number; onPress: () => void }

/**
 * The icon has no words, so the label is what a screen reader says.
 */
const Round = ({ icon, label, size, onPress }: RoundProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={({ pressed }) => [styles.round, styles.button, pressed && styles.pressed]}
  >
    <Icon name={icon} size={size} color={colors.white} />
  </Pressable>
)

/**
 * The bar and its middle let touches through where no button is, since the bar lies over the
 * table. `round` carries only size and alignment and `button` the background, so the watcher's
 * empty circle can't be seen. `words` may shrink, which keeps a long translation inside the chip.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  round: { ...circle(42), alignItems: 'center', justifyContent: 'center' },
  button: { backgroundColor: 'rgba(255,255,255,0.12)' },
  pressed: { opacity: 0.7 },
  middle: { flex: 1, marginHorizontal: 10, pointerEvents: 'box-none' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 7,
    paddingHorizontal: 10,
    borderRadius: 18,
    backgroundColor: 'rgba(255,198,26,0.9)',
  },
  robot: { width: 18, height: 18 },
  words: { flexShrink: 1, fontFamily: fonts.sans, fontSize: 12.5, fontWeight: '800', color: '#3a2200' },
})
