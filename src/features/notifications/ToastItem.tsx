/*
 * Shows one toast as a card near the top of the screen, with its sender, its words, a close button
 * and a bar for the time left. `useToastMotion` owns the movement: `dismiss` starts the way out,
 * and the callback given to the hook passes the toast's id to `onDismiss`. A tap on the news does
 * the same as the button, and then opens what the toast is about. Until `useNewsReady` agrees, the
 * card takes no touches.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { announce } from '@/platform/screen/announce'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { across, colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { useNewsReady } from '@/ui/useNewsReady'
import { AutoProgressBar } from './AutoProgressBar'
import { navigateFromNotification } from './navigateFromNotification'
import { getNotificationColor } from './notificationTypes'
import { SenderPicture } from './SenderPicture'
import type { Toast } from './toasts'
import { SHOW_MS, useToastMotion } from './useToastMotion'

/** One toast, from its entry until it has gone by itself, by a swipe, by its button or by a tap. */
export function ToastItem({ toast, onDismiss }: { toast: Toast; onDismiss: (id: string) => void }) {
  const t = useText('common')
  const insets = useSafeAreaInsets()
  // The toast leaves the queue through this callback alone. Nothing else here calls `onDismiss`.
  const { style, drag, dismiss, isDragged } = useToastMotion(() => onDismiss(toast.id))
  const isReady = useNewsReady()
  // Has to be in the form `#rrggbb`, because the glow appends two digits for the opacity: 38 is 56
  // of 255, about 22 percent, and 00 is none.
  const color = getNotificationColor(toast.type)
  // Likes and messages say the same in both.
  const hasMore = toast.message !== toast.title
  // Equal title and message are said once: 'Hello' and 'Hello' give 'Hello', not 'Hello, Hello'.
  // The title may then take two lines instead of one.
  const words = hasMore ? `${toast.title}, ${toast.message}` : toast.title
  // Depends on the words alone, so that rendering again doesn't repeat them aloud.
  useEffect(() => announce(words), [words])

  const close = () => {
    // Goes up before the card starts to leave, so that a second tap doesn't hit what was beneath
    // it.
    shieldPresses()
    dismiss()
  }
  // A toast's own `open` takes the place of the usual navigation. The timer isn't bound to the
  // component, so the page opens even if the card has gone before the 150 ms are over.
  const open = () => {
    // A swipe may end in a press on the card, and must not open anything.
    if (isDragged()) return
    close()
    // The card gets out of the way first.
    setTimeout(toast.open ?? (() => navigateFromNotification(toast)), 150)
  }

  return (
    <View style={[styles.place, { top: insets.top + spacing.s8 }, !isReady && styles.resting]}>
      <GestureDetector gesture={drag}>
        <Animated.View role="alert" style={[styles.card, shadowOf(color), style]}>
          <GradientBox colors={night} start={topLeft} end={bottomRight} style={styles.face}>
            <GradientBox colors={[`${color}38`, `${color}00`]} {...across} style={styles.glow} />
            <View style={styles.row}>
              <Pressable role="button" onPress={open} style={({ pressed }) => [styles.news, pressed && styles.pressed]}>
                <SenderPicture uri={toast.sender.profilePicture} type={toast.type} />
                <View style={styles.words}>
                  <Text numberOfLines={hasMore ? 1 : 2} style={styles.title}>
                    {toast.title}
                  </Text>
                  {hasMore && (
                    <Text numberOfLines={2} style={styles.message}>
                      {toast.message}
                    </Text>
                  )}
                </View>
              </Pressable>
              <Pressable
                role="button"
                aria-label={t('buttons.close')}
                onPress={close}
                style={({ pressed }) => [styles.close, pressed && styles.pressed]}
              >
                <View style={styles.closeFace}>
                  <Icon name="close" size={16} color={colors.textSecondary} />
                </View>
              </Pressable>
            </View>
            <AutoProgressBar duration={SHOW_MS} color={color} />
            <View style={[styles.accent, { backgroundColor: color }]} />
          </GradientBox>
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

/**
 * The colour and opacity come after the spread, so they win over those of `shadows.lg`.
 */
const shadowOf = (shadowColor: string) => ({ ...shadows.lg, shadowColor, shadowOpacity: 0.35 })

/**
 * The second colour is also the card's own background, beneath the gradient.
 */
const night = ['#0a2230', '#05131c'] as const
const topLeft = { x: 0, y: 0 }
const bottomRight = { x: 1, y: 1 }
/**
 * `place` stretches from side to side, but with `box-none` it takes no touches itself: beside the
 * card they reach the page. `resting` comes later in the style list and overrides that with
 * `none`, which shuts out the card's children too.
 */
const styles = StyleSheet.create({
  // Above sheets, below what keeps a second tap away.
  place: {
    position: 'absolute',
    left: spacing.s12,
    right: spacing.s12,
    zIndex: 100001,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  resting: { pointerEvents: 'none' },
  card: {
    width: '100%',
    // Phones are narrower. In a browser's wide window the card stays a card.
    maxWidth: 560,
    borderRadius: 18,
    backgroundColor: night[1],
  },
  // Clips the bars to its corners. Around the card itself that would cut off the shadow.
  face: { overflow: 'hidden', borderWidth: 1, borderColor: palette.glass.borderSoft, borderRadius: 18 },
  glow: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '45%' },
  accent: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 3.5 },
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: spacing.s4 },
  news: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s12,
    paddingVertical: spacing.s12,
    paddingLeft: spacing.s16,
  },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.md, color: colors.text, fontWeight: typography.weight.bold },
  message: { ...typography.sm, color: colors.textSecondary },
  // Easier to hit than it looks.
  close: { padding: spacing.s8 },
  closeFace: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.7 },
})
