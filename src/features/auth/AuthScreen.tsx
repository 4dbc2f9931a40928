import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusBackHandler } from '@/core/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/KeyboardScroll'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { AuroraBackground } from './AuroraBackground'

export type AuthScreenProps = {
  title?: string
  subtitle?: string
  /** The app's logo above the title. */
  logo?: boolean
  /** Draws the arrow. The back action does the same. */
  onBack?: () => void
  /** How bright the lights behind the page are. */
  intensity?: number
  children: ReactNode
}

/** Frame of all pages before the tabs: lights, arrow, title, and room for the keyboard. */
export function AuthScreen({ title, subtitle, logo, onBack, intensity, children }: AuthScreenProps) {
  const insets = useSafeAreaInsets()
  useFocusBackHandler(() => {
    onBack?.()
    return onBack !== undefined
  })

  return (
    <View style={[styles.page, { paddingTop: insets.top }]}>
      <AuroraBackground intensity={intensity} />
      {onBack && <BackArrow onPress={onBack} />}
      <KeyboardScroll
        style={styles.page}
        contentContainerStyle={[styles.content, { paddingBottom: spacing.xxl + insets.bottom }]}
      >
        {logo && <AuthLogo />}
        {title ? (
          <View style={styles.titles}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
          </View>
        ) : null}
        {children}
      </KeyboardScroll>
    </View>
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

function BackArrow({ onPress }: { onPress: () => void }) {
  const t = useText('common')
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('buttons.back')}
      onPress={onPress}
      style={({ pressed }) => [styles.back, pressed && styles.pressed]}
    >
      <Icon name="chevron-back" size={24} color={colors.text} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 440,
    paddingHorizontal: spacing.xxl,
    paddingTop: spacing.lg,
    gap: spacing.lg,
  },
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
