import { useNavigation, useNavigationState, useRoute } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusBackHandler } from '@/core/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { KeyboardArea, useIosKeyboardPad } from '@/platform/keyboard'
import { Icon } from './Icon'
import { StepBar } from './StepBar'
import { colors, palette, radius, spacing, typography } from './theme'

export type ScreenProps = {
  title: string
  subtitle?: string
  right?: ReactNode
  /** "Step 2 of 3" as a bar below the header. */
  step?: readonly [number, number]
  /** Instead of going back, for the arrow and the back action alike. */
  onBack?: () => void
  children?: ReactNode
}

/** A full page: insets, header with the way back, keyboard. */
export function Screen({ title, subtitle, right, step, onBack, children }: ScreenProps) {
  const navigation = useNavigation()
  const route = useRoute()
  const insets = useSafeAreaInsets()
  const keyboard = useIosKeyboardPad()
  const t = useText('common')
  // Tabs and the first page have nothing to go back to.
  const isFirst = useNavigationState((state) => state.type !== 'stack' || state.routes[0]?.key === route.key)

  useFocusBackHandler(() => {
    onBack?.()
    return onBack !== undefined
  })

  return (
    <KeyboardArea style={[styles.page, { paddingTop: insets.top, paddingBottom: Math.max(insets.bottom, keyboard) }]}>
      <View style={styles.header}>
        {(onBack || !isFirst) && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('buttons.back')}
            onPress={onBack ?? navigation.goBack}
            style={({ pressed }) => [styles.back, pressed && styles.pressed]}
          >
            <Icon name="chevron-back" size={24} color={colors.text} />
          </Pressable>
        )}
        <View style={styles.titles}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {subtitle ? (
            <Text numberOfLines={1} style={styles.subtitle}>
              {subtitle}
            </Text>
          ) : null}
        </View>
        {right}
      </View>
      {step && <StepBar step={step} />}
      <View style={styles.content}>{children}</View>
    </KeyboardArea>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 56,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
  },
  back: { width: 40, height: 40, borderRadius: radius.pill, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: palette.glass.base },
  titles: { flex: 1, paddingHorizontal: spacing.xs },
  title: { ...typography.h2, color: colors.text },
  subtitle: { ...typography.caption, color: colors.textSecondary },
  content: { flex: 1 },
})
