/*
 * Asks on a dimmed layer whether to minimize the room or to leave it. Both choices close the layer
 * first and then run their command. A tap beside them, or the system's request to close, only
 * closes the layer and changes nothing about the visit.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { exitAfterAsking } from '@/features/visit/door/exitQuestions'
import { minimizeRoom } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { Icon, type IconName } from '@/ui/Icon'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, spacing, typography } from '@/ui/theme'

/** The room can stay on behind its bubble. */
export function KeepExit({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  // Closing first matters for the exit, which may bring up questions of its own.
  const closing = (run: () => unknown) => () => {
    close()
    run()
  }
  // The dimmed area is drawn first, so the choices lie above it and get their own taps. It is
  // hidden from screen readers and the tab order, which leaves them the two choices.
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={close}>
      <FocusedView role="dialog" aria-modal aria-label={t('room.exitTitle')} style={styles.layer}>
        <Pressable aria-hidden tabIndex={-1} onPress={close} style={[StyleSheet.absoluteFill, styles.dim]} />
        <Choice icon="add-outline" label={t('room.minimize')} color={colors.primary} onPress={closing(minimizeRoom)} />
        <Choice icon="power" label={t('room.exit')} color={colors.error} onPress={closing(exitAfterAsking)} />
      </FocusedView>
    </OverlaySheet>
  )
}

/**
 * The color must be a hex value of six digits, since two digits of opacity are appended for the
 * fill: #ff0000 becomes #ff000026, about 15 percent. A color name or rgb() would give an invalid
 * value.
 */
type ChoiceProps = { icon: IconName; label: string; color: string; onPress: () => void }

function Choice({ icon, label, color, onPress }: ChoiceProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
    >
      <View style={[styles.circle, { borderColor: color, backgroundColor: `${color}26` }]}>
        <Icon name={icon} size={36} color={color} />
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  )
}

/**
 * The radius of 42 is half of 84, which makes the box round; change them together.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.xxxl },
  dim: { backgroundColor: palette.overlay.dimmer },
  choice: { alignItems: 'center', gap: spacing.md },
  pressed: { opacity: 0.6 },
  circle: { width: 84, height: 84, borderRadius: 42, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  label: { ...typography.h3, color: colors.text },
})
