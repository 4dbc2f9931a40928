import { Component, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type Props = { children: ReactNode; onRetry: () => void; onExit: () => void }

/** Catches failures of the room page alone: the rest of the app runs on. */
export class RoomErrorBoundary extends Component<Props, { error: unknown }> {
  override state = { error: null }

  static getDerivedStateFromError(error: unknown) {
    return { error }
  }

  override componentDidCatch(error: unknown, { componentStack }: { componentStack?: string | null }) {
    logger.error(error, { kind: 'liveroom_render_error', componentStack: componentStack ?? null })
  }

  handleRetry = () => {
    this.props.onRetry()
    this.setState({ error: null })
  }

  handleExit = () => {
    try {
      this.props.onExit()
    } catch (failure) {
      logger.error(failure, { kind: 'liveroom_error_boundary_exit_failed' })
    }
    this.setState({ error: null })
  }

  override render() {
    if (this.state.error === null) return this.props.children
    const t = i18n.bind('components')
    return (
      <View style={styles.page}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('roomError.title')}
        </Text>
        <Text style={styles.message}>{t('roomError.message')}</Text>
        <View style={styles.buttons}>
          <Pressable accessibilityRole="button" onPress={this.handleRetry} style={[styles.button, styles.retry]}>
            <Text style={styles.label}>{t('roomError.retry')}</Text>
          </Pressable>
          <Pressable accessibilityRole="button" onPress={this.handleExit} style={[styles.button, styles.exit]}>
            <Text style={styles.label}>{t('roomError.leave')}</Text>
          </Pressable>
        </View>
      </View>
    )
  }
}

const bold = { fontWeight: typography.weight.bold, textAlign: 'center', color: colors.text } as const

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.md,
    padding: spacing.xl,
    backgroundColor: colors.background,
  },
  title: { ...typography.xl, ...bold },
  message: { ...typography.md, color: colors.textSecondary, textAlign: 'center', lineHeight: 22, maxWidth: 320 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.md, marginTop: spacing.lg },
  button: {
    minWidth: 140,
    borderWidth: 1,
    borderRadius: radius.full,
    paddingHorizontal: spacing.xl,
    paddingVertical: spacing.md,
  },
  retry: { backgroundColor: palette.cyan.soft, borderColor: palette.cyan.edge },
  exit: { backgroundColor: palette.magenta.soft, borderColor: palette.magenta.edge },
  label: { ...typography.md, ...bold },
})
