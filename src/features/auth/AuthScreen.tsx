import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { KeyboardArea, useFootPad } from '@/platform/screen/keyboard'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { AuroraBackground } from './AuroraBackground'

export type AuthScreenProps = {
  title?: string
  subtitle?: string
  /** The app's logo above the title. */
  logo?: boolean
  /** Draws the arrow, with the title below it. The back action does the same. */
  onBack?: () => void
  /** The way back takes its time. */
  isLeaving?: boolean
  /** Stays at the foot while the rest scrolls. */
  footer?: ReactNode
  /** How bright the lights behind the page are. */
  intensity?: number
  children: ReactNode
}

/** Frame of all pages before the tabs: lights, arrow, title, and room for the keyboard. */
export function AuthScreen(props: AuthScreenProps) {
  const { title, subtitle, logo, onBack, isLeaving = false, footer, intensity, children } = props
  const { top } = useSafeAreaInsets()
  const side = onBack && !logo && styles.left
  useFocusBackHandler(() => {
    onBack?.()
    return onBack !== undefined
  })

  return (
    <KeyboardArea style={[styles.page, { paddingTop: top, paddingBottom: useFootPad() }]}>
      <AuroraBackground intensity={intensity} />
      {onBack && <BackArrow busy={isLeaving} onPress={onBack} />}
      <KeyboardScroll
        style={styles.page}
        contentContainerStyle={[styles.width, styles.content, onBack && styles.belowArrow]}
      >
        {logo && <AuthLogo />}
        {title ? (
          <View style={styles.titles}>
            <Text accessibilityRole="header" style={[styles.title, side]}>
              {title}
            </Text>
            {subtitle ? <Text style={[styles.subtitle, side]}>{subtitle}</Text> : null}
          </View>
        ) : null}
        {children}
      </KeyboardScroll>
      {footer && (
        <View style={styles.foot}>
          <View style={styles.width}>{footer}</View>
        </View>
      )}
    </KeyboardArea>
  )
}

export function AuthLogo({ size = 120, opacity }: { size?: number; opacity?: number }) {
  return (
    <FrescoImage
      source={require('../../../assets/logo.png')}
      resizeMode="contain"
      style={{ alignSelf: 'center', width: size, height: size, opacity }}
    />
  )
}

function BackArrow({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  const t = useText('common')
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('buttons.back')}
      aria-busy={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.back, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator color={colors.text} /> : <Icon name="chevron-back" size={24} color={colors.text} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  width: { alignSelf: 'center', width: '100%', maxWidth: 440, paddingHorizontal: spacing.xxl },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingTop: spacing.lg,
    paddingBottom: spacing.xxl,
    gap: spacing.lg,
  },
  belowArrow: { justifyContent: 'flex-start', paddingTop: spacing.xs },
  left: { textAlign: 'left' },
  foot: { paddingVertical: spacing.md, borderTopWidth: 1, borderTopColor: colors.borderLight },
  titles: { gap: spacing.xs, marginBottom: spacing.sm },
  title: { ...typography.display2, color: colors.text, textAlign: 'center' },
  subtitle: { ...typography.bodyLg, color: colors.textSecondary, textAlign: 'center' },
  back: {
    width: 40,
    height: 40,
    margin: spacing.sm,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { backgroundColor: palette.glass.base },
})
