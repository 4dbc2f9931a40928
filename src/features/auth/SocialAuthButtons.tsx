import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AppleSignInButton } from './AppleSignInButton'
import { type Provider, signInWith, tellSocialFailure } from './socialSignIn'

/** Google and Apple, below a line that says "OR". Busy by itself: the page around it stays usable. */
export function SocialAuthButtons() {
  const { run, busy } = useAction({
    send: (provider: Provider) => signInWith[provider](),
    failed: tellSocialFailure,
  })
  return <ProviderButtons appleLook="continue" busy={busy} hasSpinner onPick={run} />
}

type ProviderButtonsProps = {
  appleLook: 'signIn' | 'continue'
  busy: boolean
  /** For pages whose main button doesn't turn while this is busy. */
  hasSpinner?: boolean
  onPick: (provider: Provider) => void
  /** More ways in, beside Google. */
  children?: ReactNode
}

export function ProviderButtons({ appleLook, busy, hasSpinner, onPick, children }: ProviderButtonsProps) {
  const t = useText('auth')
  return (
    <>
      <View style={styles.or}>
        {busy && hasSpinner ? (
          <ActivityIndicator size="small" color={colors.primary} />
        ) : (
          <Text style={styles.orText}>{`──── ${t('login.or')} ────`}</Text>
        )}
      </View>
      <AppleSignInButton
        type={appleLook}
        accessibilityLabel={t('login.signInWithApple')}
        disabled={busy}
        onPress={() => onPick('apple')}
      />
      <View style={styles.row}>
        <WayButton
          icon="logo-google"
          iconColor={googleRed}
          label={t('login.providerGoogle')}
          disabled={busy}
          onPress={() => onPick('google')}
        />
        {children}
      </View>
    </>
  )
}

type WayButtonProps = { icon: IconName; iconColor: string; label: string; disabled: boolean; onPress: () => void }

/** One of the ways in. */
export function WayButton({ icon, iconColor, label, disabled, onPress }: WayButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.way, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Icon name={icon} size={20} color={iconColor} />
      <Text numberOfLines={1} style={styles.wayText}>
        {label}
      </Text>
    </Pressable>
  )
}

const googleRed = '#EA4335'

const styles = StyleSheet.create({
  or: { minHeight: 20, alignItems: 'center', justifyContent: 'center' },
  orText: { ...typography.caption, color: colors.textMuted },
  row: { flexDirection: 'row', gap: spacing.md },
  way: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.5 },
  wayText: { ...typography.bodyLg, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
})
