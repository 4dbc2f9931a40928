import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, radius, spacing } from '@/ui/theme'

export const PANEL_WIDTH = 560
/** What the panel needs, as far as there is so much. */
const PANEL_HEIGHT = 420

/** A phone on its side: parts of the panel stand beside each other, or there would be no place for gifts. */
export const useIsLow = (): boolean => useWindowDimensions().height < 480

/** The sheet's panel at the bottom of the window. */
export function PanelContainer({ children }: { children: ReactNode }) {
  const t = useText('liveRoom')
  const { height } = useWindowDimensions()
  const { bottom } = useSafeAreaInsets()
  return (
    <FocusedView
      role="dialog"
      aria-modal
      aria-label={t('gift.send')}
      style={[styles.panel, calm, { height: heightFor(height), paddingBottom: PADDING + bottom }]}
    >
      <GradientBox colors={[palette.bg600, colors.surfaceModal]} style={styles.glow} />
      <GradientBox colors={edgeLight} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.edge} />
      <View style={styles.handle} />
      {children}
    </FocusedView>
  )
}

const heightFor = (window: number) => Math.max(0.65 * window, Math.min(0.95 * window, PANEL_HEIGHT))

const PADDING = 20
/** For browsers: quick taps select no text. */
const calm = { userSelect: 'none' } as ViewStyle
const edgeLight = ['transparent', palette.cyan.edge, palette.magenta.edge, 'transparent'] as const

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    maxWidth: PANEL_WIDTH,
    alignSelf: 'center',
    // At the bottom, whatever there is above it.
    marginTop: 'auto',
    borderTopLeftRadius: radius.xxl,
    borderTopRightRadius: radius.xxl,
    backgroundColor: colors.surfaceModal,
  },
  glow: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 120,
    borderTopLeftRadius: radius.xxl,
    borderTopRightRadius: radius.xxl,
    opacity: 0.35,
  },
  edge: { position: 'absolute', top: 0, left: radius.xxl, right: radius.xxl, height: 1 },
  handle: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: spacing.sm,
    marginBottom: spacing.xs,
    borderRadius: radius.full,
    backgroundColor: colors.offline,
  },
})
