import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from './Icon'
import { FittingText } from './text/FittingText'
import { colors, type Ink, palette, radius, spacing, typography } from './theme'

export type PageHeaderProps = {
  title: string
  subtitle?: string
  /** Before the title. */
  lead?: ReactNode
  right?: ReactNode
  /** Without it there is no arrow. */
  onBack?: () => void
  isBusy?: boolean
  ink?: Ink
}

/** The top of whatever fills the screen. */
export function PageHeader({ title, subtitle, lead, right, onBack, isBusy, ink = colors }: PageHeaderProps) {
  const t = useText('common')
  return (
    <View style={styles.header}>
      {onBack && (
        <Pressable
          role="button"
          aria-label={t('buttons.back')}
          disabled={isBusy}
          onPress={onBack}
          style={({ pressed }) => [styles.back, pressed && styles.pressed, isBusy && styles.inert]}
        >
          <Icon name="chevron-back" size={24} color={ink.text} />
        </Pressable>
      )}
      {lead}
      <View style={styles.titles}>
        <View role="heading">
          <FittingText minScale={0.75} style={[styles.title, { color: ink.text }]}>
            {title}
          </FittingText>
        </View>
        {subtitle ? (
          <FittingText minScale={0.8} style={[styles.subtitle, { color: ink.textSecondary }]}>
            {subtitle}
          </FittingText>
        ) : null}
      </View>
      {right}
    </View>
  )
}

const styles = StyleSheet.create({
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
  inert: { opacity: 0.4 },
  titles: { flex: 1, paddingHorizontal: spacing.xs },
  title: typography.h2,
  subtitle: typography.caption,
})
