import { ApiError } from '@protocol/apiError'
import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from './Button'
import { Icon, type IconName } from './Icon'
import { failureText } from './sheets/failureText'
import { colors, type Ink, spacing, typography } from './theme'

export type LoadTexts = {
  /** Stands below the spinner. */
  loading?: string
  /** Stands above the reason. */
  failed?: string
}

/** How loading something goes. */
export type LoadState = { data?: unknown; error: unknown; isFetching: boolean; refetch: () => unknown }

type QueryStateProps = { query: LoadState; ink?: Ink } & LoadTexts
type MessageProps = { icon?: IconName; title: string; text?: string; action?: ReactNode; ink?: Ink }

export type StateViewProps =
  /** Spinner while it loads, failure with "Retry" afterwards. */
  | QueryStateProps
  /** A page that says something: nothing here, not allowed, gone. */
  | MessageProps

/** What stands in place of content: `if (!query.data) return <StateView query={query} />`. */
export function StateView(props: StateViewProps) {
  return 'query' in props ? <QueryState {...props} /> : <Message {...props} />
}

function QueryState({ query, loading, failed, ink = colors }: QueryStateProps) {
  const { data, error, isFetching, refetch } = query
  const t = useText('common')
  // The session ended during the call. Another page is about to take this one's place.
  const isAbandoned = error instanceof ApiError && error.kind === 'abandoned'
  // Some services answer with nothing at all.
  const hasFailed = Boolean(error) || data === null
  if (!hasFailed || isFetching || isAbandoned) {
    return (
      <View style={styles.page}>
        <ActivityIndicator size="large" color={colors.primary} accessibilityLabel={t('status.loading')} />
        {loading && <Text style={[styles.text, { color: ink.textSecondary }]}>{loading}</Text>}
      </View>
    )
  }
  return (
    <Message
      ink={ink}
      icon="cloud-offline-outline"
      title={failed ?? t('alerts.loadFailed')}
      text={failureText(error)}
      action={
        <Button
          kind={ink === colors ? 'outline' : 'main'}
          icon="refresh"
          label={t('buttons.retry')}
          onPress={refetch}
        />
      }
    />
  )
}

function Message({ icon, title, text, action, ink = colors }: MessageProps) {
  // On small phones the button would lie below the edge of a sheet.
  const isShort = useWindowDimensions().height < 700
  return (
    <View style={[styles.page, isShort && styles.shortPage]} accessibilityLiveRegion="polite">
      {icon && (
        <View style={[styles.icon, isShort && styles.shortIcon]}>
          <Icon name={icon} size={isShort ? 26 : 40} color={colors.primary} />
        </View>
      )}
      <Text style={[styles.title, { color: ink.text }]}>{title}</Text>
      {text ? <Text style={[styles.text, { color: ink.textSecondary }]}>{text}</Text> : null}
      {action && <View style={styles.action}>{action}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xxxl, gap: spacing.sm },
  icon: {
    width: 88,
    height: 88,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primaryFade,
    marginBottom: spacing.sm,
  },
  shortPage: { padding: spacing.lg },
  shortIcon: { width: 56, height: 56, marginBottom: 0 },
  title: { ...typography.h2, textAlign: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  action: { marginTop: spacing.lg },
})
