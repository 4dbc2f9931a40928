import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useUnreadCount } from '@/features/notifications/unreadCount'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { PageHeader } from '@/ui/PageHeader'
import { spacing } from '@/ui/theme'

export function FeedHeader() {
  const t = useText('screens')
  return (
    <PageHeader
      title={t('feed.title')}
      right={
        <View style={styles.buttons}>
          <IconButton icon="search-outline" label={t('common:buttons.search')} onPress={() => go('Search')} />
          <Bell />
        </View>
      }
    />
  )
}

/** By itself, so that news redraws it alone. */
function Bell() {
  const t = useText('screens')
  const count = useUnreadCount()
  return (
    <IconButton icon="notifications" label={t('notification.title')} count={count} onPress={() => go('Notification')} />
  )
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: spacing.sm } })
