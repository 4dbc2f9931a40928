import { Pressable, StyleSheet, View } from 'react-native'
import { useSocket } from '@/core/connection/socket'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { markAllAsRead, markAllAsReadViaSocket } from '../notificationsApi'
import { refreshUnreadCount, useUnreadCount } from '../unreadCount'
import type { useNotificationList } from './useNotificationList'

/** What can be done to all of them. */
export function InboxActions({ list }: { list: ReturnType<typeof useNotificationList> }) {
  const t = useText('screens')
  const common = useText('common')
  const { socket } = useSocket()
  const unreadCount = useUnreadCount()
  const fail = (error: unknown, fallback: string) => dialog.fail(error, { title: common('status.error'), fallback })

  const readAll = useAction({
    async send() {
      if (socket?.connected) return markAllAsReadViaSocket(socket)
      await markAllAsRead()
      refreshUnreadCount()
    },
    done: () => list.setRead(),
    failed: (error) => fail(error, common('alerts.failedMarkAllAsRead')),
  })
  const deleteAll = useAction({
    ask: {
      title: t('notification.deleteAllNotifications'),
      message: t('notification.deleteAllConfirm'),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('notification.deleteAll'),
      no: common('buttons.cancel'),
      danger: true,
    },
    send: list.deleteAll,
    refresh: () => Promise.all([list.refresh(), refreshUnreadCount()]),
    failed: (error) => fail(error, common('alerts.failedDeleteAllNotifications')),
  })

  return (
    <View style={styles.actions}>
      {unreadCount > 0 && (
        <Action
          icon="checkmark-done"
          color={colors.primary}
          label={t('notification.markAll')}
          onPress={() => readAll.run()}
        />
      )}
      <Action
        icon="trash-outline"
        color={colors.error}
        label={t('notification.deleteAll')}
        onPress={() => deleteAll.run()}
      />
    </View>
  )
}

type ActionProps = { icon: IconName; color: string; label: string; onPress: () => void }

function Action({ icon, color, label, onPress }: ActionProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={spacing.sm}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Icon name={icon} size={24} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', gap: spacing.lg },
  pressed: { opacity: 0.5 },
})
