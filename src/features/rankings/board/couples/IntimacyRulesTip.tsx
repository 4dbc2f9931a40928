/*
 * Shows a small bubble of text over the page while `visible` is true. It never hides itself: a
 * touch, a request from the sheet to close and the end of the wait all call `onClose`, and the
 * owner must then set `visible` to false.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAfter } from '@/core/useAfter'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { INTIMACY_RANK } from './coupleArt'

const SHOWN_MS = 4000
/** Just below the button in the page's header. */
const TOP = 50

/** What the couples' ranking counts. A touch anywhere closes it, or some time. */
export function IntimacyRulesTip({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  // Hands over `false` in place of a time while the tip is hidden, so the wait belongs to an open
  // tip.
  useAfter(visible && SHOWN_MS, onClose)

  // The pressable fills the page and the bubble lies within it, so a touch on the text closes the
  // tip too. It is not accessible as a whole, which lets the bubble be read as an element of its
  // own.
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <Pressable accessible={false} onPress={onClose} style={styles.page}>
        <View role="status" style={[styles.bubble, { top: top + TOP }]}>
          <View style={styles.pointer} />
          <FrescoImage source={INTIMACY_RANK.heart16} resizeMode="contain" style={styles.heart} />
          <Text style={styles.text}>{t('board.intimacyTip')}</Text>
        </View>
      </Pressable>
    </OverlaySheet>
  )
}

/**
 * The pointer is a square of 10 turned by 45 degrees with its centre on the upper edge of the
 * bubble, so only its upper half stands out.
 */
const styles = StyleSheet.create({
  page: { flex: 1, cursor: 'auto' },
  bubble: {
    position: 'absolute',
    right: 14,
    maxWidth: 260,
    flexDirection: 'row',
    gap: spacing.s6,
    padding: spacing.s10,
    borderRadius: radius.sm,
    backgroundColor: colors.white,
  },
  pointer: {
    position: 'absolute',
    top: -5,
    right: 9,
    width: 10,
    height: 10,
    backgroundColor: colors.white,
    transform: [{ rotate: '45deg' }],
  },
  heart: { width: 16, height: 16 },
  text: { ...typography.sm, flexShrink: 1, color: palette.magenta.base },
})
