import { Pressable, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { pressBehind } from '@/platform/screen/pressBehind'
import { ActionList } from '@/ui/lists/ActionList'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, radius, shadows, spacing } from '@/ui/theme'

type LudoSettingsSheetProps = {
  visible: boolean
  soundOn: boolean
  shockOn: boolean
  /** Whoever only watches just closes the game. */
  canExit: boolean
  onToggleSound: () => void
  onToggleShock: () => void
  onRules: () => void
  onExit: () => void
  onClose: () => void
}

/** The menu of a running match, below the button that opens it. */
export function LudoSettingsSheet({ visible, onClose, ...menu }: LudoSettingsSheetProps) {
  const { soundOn, shockOn, canExit, onToggleSound, onToggleShock, onRules, onExit } = menu
  const t = useText('liveRoom')
  const { top } = useSafeAreaInsets()
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <Pressable role="button" aria-label={t('room.closeBtn')} {...pressBehind(onClose)} style={styles.dim} />
      <FocusedView role="menu" style={[styles.menu, { top: top + spacing.s48 }]}>
        <ActionList
          items={[
            {
              label: t(soundOn ? 'classicLudo.soundOn' : 'classicLudo.soundOff'),
              icon: soundOn ? 'volume-high' : 'volume-mute',
              run: onToggleSound,
            },
            {
              label: t(shockOn ? 'classicLudo.vibrationOn' : 'classicLudo.vibrationOff'),
              icon: shockOn ? 'phone-portrait' : 'phone-portrait-outline',
              run: onToggleShock,
            },
            { label: t('classicLudo.rulesShort'), icon: 'help-circle-outline', run: onRules },
            { label: t('classicLudo.exit'), icon: 'exit-outline', tone: 'danger', when: canExit, run: onExit },
          ]}
        />
      </FocusedView>
    </OverlaySheet>
  )
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.overlay },
  menu: {
    position: 'absolute',
    right: spacing.md,
    minWidth: 180,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceModal,
    ...shadows.lg,
  },
})
