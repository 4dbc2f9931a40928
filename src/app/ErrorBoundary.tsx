import { Component, type ReactNode } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { type LogContext, logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { fonts } from '@/ui/theme'

type Props = {
  children: ReactNode
  fallback?: (error: unknown, reset: () => void) => ReactNode
  /** Goes into the report. */
  about?: LogContext
  /** Runs before the children are made anew. */
  onReset?: () => void
}

/**
 * Catches failures while its children draw, and offers to start them again.
 * Around the app it lies outside every provider and may follow any failure: its own page is made of plain parts, without hooks.
 */
export class ErrorBoundary extends Component<Props, { error: unknown }> {
  override state = { error: null }

  static getDerivedStateFromError(error: unknown) {
    return { error }
  }

  override componentDidCatch(error: unknown, { componentStack }: { componentStack?: string | null }) {
    logger.error(error, { scope: 'ErrorBoundary', componentStack, ...this.props.about })
  }

  reset = () => {
    this.props.onReset?.()
    this.setState({ error: null })
  }

  override render() {
    const { error } = this.state
    if (error === null) return this.props.children
    if (this.props.fallback) return this.props.fallback(error, this.reset)

    const t = i18n.bind('components')
    return (
      <View style={styles.page}>
        <Image source={require('../../assets/logo.png')} resizeMode="contain" style={styles.logo} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('errorBoundary.title')}
        </Text>
        <Text style={styles.message}>{t('errorBoundary.message')}</Text>
        <Pressable accessibilityRole="button" onPress={this.reset} style={styles.button}>
          <Text style={styles.label}>{t('errorBoundary.tryAgain')}</Text>
        </Pressable>
      </View>
    )
  }
}

const font = { fontFamily: fonts.sans }

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 32, backgroundColor: '#0D0D0D' },
  logo: { width: 96, height: 96, marginBottom: 24 },
  title: { ...font, color: '#FFFFFF', fontSize: 20, fontWeight: '600', textAlign: 'center', marginBottom: 12 },
  message: { ...font, color: '#B0B0B0', fontSize: 14, lineHeight: 20, textAlign: 'center', marginBottom: 24 },
  button: { backgroundColor: '#1F6FEB', borderRadius: 8, paddingHorizontal: 24, paddingVertical: 12 },
  label: { ...font, color: '#FFFFFF', fontSize: 15, fontWeight: '600' },
})
