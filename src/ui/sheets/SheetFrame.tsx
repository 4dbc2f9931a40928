import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { KeyboardArea, useFootPad, useIosKeyboardPad } from '@/platform/screen/keyboard'
import { pressBehind } from '@/platform/screen/pressBehind'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { StepBar } from '../forms/StepBar'
import { GradientBox } from '../GradientBox'
import { Icon } from '../Icon'
import { IconButton } from '../IconButton'
import { PageHeader } from '../PageHeader'
import { FrescoImage } from '../pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '../theme'
import { useReady } from '../useReady'
import { DOUBLE_TAP_MS } from './pressShield'
import type { SheetProps } from './Sheet'

type SheetFrameProps = Omit<SheetProps, 'visible' | 'onClosed'> & {
  isLeaving: boolean
  /** From 0 (gone) to 1 (there). */
  progress: SharedValue<number>
}

/** How a sheet looks and moves. */
export function SheetFrame({ kind, title, height, minHeight, isLeaving, progress, onClose, ...rest }: SheetFrameProps) {
  const {
    label = title,
    lacksClose = false,
    subtitle,
    art,
    artRatio,
    ink,
    left,
    right,
    step,
    busy,
    onBack,
    backdropCloses = true,
    scrolls = true,
    crown,
    footer,
    children,
  } = rest
  const { height: windowHeight } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const keyboard = useIosKeyboardPad()
  const foot = useFootPad()
  const focus = useTakesFocus()
  const isCard = kind === 'card'
  const top = kind === 'full' ? 0 : insets.top + spacing.xxl
  const bottom = isCard || keyboard > 0 ? 0 : foot
  // A browser's keyboard lies over the panel, and its window ends where that begins.
  const covered = Math.max(0, bottom - insets.bottom)

  const motion = useAnimatedStyle(() =>
    isCard
      ? { opacity: progress.get(), transform: [{ scale: 0.94 + 0.06 * progress.get() }] }
      : { transform: [{ translateY: (1 - progress.get()) * windowHeight }] },
  )

  return (
    // What was pressed last counts once, also for the return key.
    <View {...useBehind(isLeaving)} style={styles.layer}>
      <Backdrop
        progress={progress}
        isOnlyWayOut={(label === undefined || lacksClose) && backdropCloses}
        onPress={backdropCloses ? onClose : undefined}
      />
      <KeyboardArea
        style={[styles.layer, places[kind], { paddingTop: top, paddingBottom: isCard ? foot + spacing.xxl : keyboard }]}
      >
        {crown && (
          <Animated.View style={[styles.crown, { marginBottom: -crown.height / 2 }, motion]}>
            {crown.node}
          </Animated.View>
        )}
        <Animated.View
          {...focus}
          role="dialog"
          aria-modal
          aria-label={label}
          style={[
            styles.panel,
            { height: pointsOf(height, windowHeight, covered), paddingBottom: bottom },
            panels[kind],
            ink && { backgroundColor: ink.background },
            motion,
          ]}
        >
          {kind === 'full' ? <View style={{ height: insets.top }} /> : <Shine art={art} ratio={artRatio} />}
          {kind === 'bottom' && <View style={styles.handle} />}
          {title !== undefined &&
            (kind === 'full' ? (
              <PageHeader {...{ title, subtitle, right, ink }} isBusy={busy} onBack={onBack ?? onClose} />
            ) : (
              <Header {...{ title, left, right, busy, onBack, onClose }} />
            ))}
          {step && <StepBar step={step} />}
          {scrolls ? (
            // Each step begins at its top.
            <KeyboardScroll key={step?.[0]} contentContainerStyle={[styles.content, { minHeight }]}>
              {children}
            </KeyboardScroll>
          ) : (
            <View style={height === undefined && kind !== 'full' ? styles.fitting : styles.list}>{children}</View>
          )}
          {footer && <View style={styles.footer}>{footer}</View>}
        </Animated.View>
      </KeyboardArea>
    </View>
  )
}

/** Light that falls on the upper edge, and what it falls on. */
function Shine({ art, ratio }: { art?: string; ratio?: number }) {
  return (
    <>
      <GradientBox colors={[palette.bg600, colors.surfaceModal]} style={styles.glow} />
      {art && <FrescoImage source={art} style={[styles.art, ratio ? { aspectRatio: 1 / ratio } : styles.strip]} />}
      <GradientBox colors={edgeLight} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.edge} />
    </>
  )
}
const edgeLight = ['transparent', palette.cyan.edge, palette.magenta.edge, 'transparent'] as const

type BackdropProps = { progress: SharedValue<number>; isOnlyWayOut: boolean; onPress?: () => void }

function Backdrop({ progress, isOnlyWayOut, onPress }: BackdropProps) {
  const t = useText('common')
  const fade = useAnimatedStyle(() => ({ opacity: progress.get() }))
  // The second half of the double tap that has opened the sheet must not close it, however long drawing took.
  const isReady = useReady(DOUBLE_TAP_MS)
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.dim, fade]}>
      <Pressable
        role="button"
        aria-label={t('buttons.close')}
        // Where there is a close button, a second one would only confuse screen readers.
        aria-hidden={!isOnlyWayOut}
        tabIndex={-1}
        disabled={!onPress}
        {...pressBehind(onPress && (() => isReady && onPress()))}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  )
}

type HeaderProps = Pick<SheetProps, 'left' | 'right' | 'busy' | 'onBack' | 'onClose'> & { title: string }

function Header({ title, left, right, busy, onBack, onClose }: HeaderProps) {
  const t = useText('common')
  return (
    <View style={styles.header}>
      {onBack && <IconButton isPlain icon="arrow-back" label={t('buttons.back')} disabled={busy} onPress={onBack} />}
      {left}
      <Text role="heading" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {right}
      <Pressable
        role="button"
        aria-label={t('buttons.close')}
        disabled={busy}
        onPress={onClose}
        style={({ pressed }) => [styles.close, pressed && styles.pressed, busy && styles.inert]}
      >
        <Icon name="close" size={20} color={colors.textSecondary} />
      </Pressable>
    </View>
  )
}

const pointsOf = (height: SheetProps['height'], windowHeight: number, covered: number) =>
  height && covered + (typeof height === 'string' ? (Number.parseFloat(height) / 100) * windowHeight : height)

/** Where in the window the panel stands. */
const places = StyleSheet.create({
  bottom: { justifyContent: 'flex-end', alignItems: 'center' },
  card: { justifyContent: 'center', alignItems: 'center', paddingHorizontal: spacing.xxl },
  full: { alignItems: 'center' },
})

const panels = StyleSheet.create({
  bottom: { maxWidth: 560, borderTopLeftRadius: radius.xxl, borderTopRightRadius: radius.xxl, borderBottomWidth: 0 },
  card: { maxWidth: 400, borderRadius: radius.xl },
  full: { maxWidth: 560, height: '100%', borderWidth: 0, backgroundColor: colors.background },
})

const styles = StyleSheet.create({
  layer: { flex: 1, pointerEvents: 'box-none' },
  dim: { backgroundColor: colors.overlay },
  panel: {
    width: '100%',
    flexShrink: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: colors.surfaceModal,
  },
  crown: { zIndex: 1, pointerEvents: 'box-none' },
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: 120, opacity: 0.35 },
  art: { position: 'absolute', top: 0, left: 0, right: 0 },
  strip: { height: 68 },
  edge: { position: 'absolute', top: 0, left: 0, right: 0, height: 1 },
  handle: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: spacing.sm,
    borderRadius: radius.full,
    backgroundColor: colors.offline,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    paddingLeft: spacing.lg,
    paddingRight: spacing.md,
  },
  // In browsers, a long name without blanks would push the close button out.
  title: { ...typography.h2, flex: 1, minWidth: 0, color: colors.text },
  close: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.6 },
  inert: { opacity: 0.4 },
  content: { flexGrow: 1, paddingHorizontal: spacing.lg, paddingTop: spacing.sm, paddingBottom: spacing.lg },
  list: { flex: 1 },
  fitting: { flexShrink: 1 },
  footer: { padding: spacing.lg, borderTopWidth: 1, borderTopColor: colors.borderLight },
})
