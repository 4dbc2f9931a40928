import { type ReactNode, useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { pressBehind } from '@/platform/screen/pressBehind'
import { DOUBLE_TAP_MS, shieldPresses } from '@/ui/sheets/pressShield'
import { colors, zIndex } from '@/ui/theme'
import { useReady } from '@/ui/useReady'

type BackdropProps = {
  /** A tap beside the card, and the way back. Without it only the card's buttons lead on. */
  onPress?: () => void
  /** The card has no button that closes it. */
  isOnlyWayOut?: boolean
  /** The table stays bright. */
  isClear?: boolean
  children: ReactNode
}

/** Lies over the whole table, whose presses it takes, with a card in the middle. */
export function Backdrop({ onPress, isOnlyWayOut, isClear, children }: BackdropProps) {
  const t = useText('common')
  // Whoever was about to tap the die taps no button that has just come.
  const isReady = useReady(DOUBLE_TAP_MS)
  useEffect(() => shieldPresses, [])
  useFocusBackHandler(() => {
    onPress?.()
    return onPress !== undefined
  })

  return (
    <View style={styles.layer}>
      <Pressable
        role={onPress && 'button'}
        aria-label={t('buttons.close')}
        aria-hidden={!isOnlyWayOut}
        tabIndex={-1}
        {...pressBehind(onPress && (() => isReady && onPress()))}
        style={[StyleSheet.absoluteFill, !isClear && styles.dim]}
      />
      <View collapsable={false} style={[styles.place, isReady ? styles.open : styles.resting]}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: zIndex.modal },
  dim: { backgroundColor: colors.black, opacity: 0.6 },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  open: { pointerEvents: 'box-none' },
  resting: { pointerEvents: 'none' },
})
