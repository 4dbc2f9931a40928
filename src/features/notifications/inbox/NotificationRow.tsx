import type { AppNotification, NotificationSender } from '@protocol/notifications'
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { textIn } from '@/core/records'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { roomFor } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { RestingShield } from '@/ui/sheets/pressShield'
import { colors, sentence, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { localizeNotif } from '../localizeNotif'
import { deleteNotification } from '../notificationsApi'
import { TypeBadge } from '../TypeBadge'
import { refreshUnreadCount } from '../unreadCount'
import { RowFrame, rowStyles } from './RowFrame'
import { TimeAgo } from './TimeAgo'
import { reloadNotifications, takeOut } from './useNotificationList'

/** Another object for each tap on the same one. */
export type Tap = { notification: AppNotification }

type Props = {
  notification: AppNotification
  /** One of several from the same person: its kind stands in place of their picture. */
  isFolded?: boolean
  onOpen: (tap: Tap) => void
}

export function NotificationRow({ notification, isFolded = false, onOpen }: Props) {
  const t = useText('common')
  const { _id, type, sender, data, isRead, createdAt } = notification
  const { title, message } = localizeNotif(notification)
  const item = textIn(data, 'itemImageUrl')
  // Many open nothing, and a reason stands at the end.
  const [isWhole, setWhole] = useState(false)
  const removal = useAction({
    send: () => deleteNotification(_id),
    done() {
      takeOut(_id)
      refreshUnreadCount()
    },
    failed(error) {
      dialog.fail(error, { title: t('status.error'), fallback: t('alerts.failedDeleteNotification') })
      reloadNotifications()
    },
  })

  const open = () => {
    setWhole(true)
    onOpen({ notification })
  }
  return (
    <View style={styles.row}>
      <RowFrame isUnread={!isRead} isFolded={isFolded} onPress={open}>
        {isFolded ? (
          <TypeBadge type={type} size={32} />
        ) : (
          <Face sender={sender} item={item} mark={!item && <TypeBadge type={type} size={20} />} />
        )}
        <View style={rowStyles.lines}>
          {title !== '' && <Text style={[rowStyles.title, !isRead && rowStyles.unread]}>{title}</Text>}
          {message !== '' && message !== title && (
            <Text numberOfLines={isWhole ? undefined : 2} style={styles.message}>
              {message}
            </Text>
          )}
          <TimeAgo time={createdAt} />
        </View>
        {!isRead && <View style={rowStyles.dot} />}
        <View style={styles.binPlace} />
      </RowFrame>
      {/* Not within the row: screen readers don't look for buttons in buttons. */}
      <Pressable
        role="button"
        aria-label={t('buttons.delete')}
        hitSlop={spacing.sm}
        disabled={removal.busy}
        onPress={() => removal.run()}
        style={({ pressed }) => [styles.bin, (pressed || removal.busy) && styles.pressed]}
      >
        <Icon name="trash-outline" size={18} color={colors.textMuted} />
        {removal.busy && <RestingShield />}
      </Pressable>
    </View>
  )
}

const FACE = 48
/** How wide the button at the end is. */
export const BIN = 18 + 2 * spacing.xs

type FaceProps = { sender: NotificationSender | null | undefined; item?: string; mark: ReactNode }

/** Who it comes from or what it brings, and on the corner a mark. */
export function Face({ sender, item, mark }: FaceProps) {
  const frame = sender?.equippedFrameUrl
  return (
    <View style={roomFor(frame, FACE)}>
      <AvatarWithFrame
        profilePicture={sender?.profilePicture || item}
        name={sender?.username || sender?.fullName}
        equippedFrameUrl={frame}
        size={FACE}
        frameOverflow
        animated={false}
      />
      {mark && <View style={styles.mark}>{mark}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', right: -4, bottom: -3 },
  message: { ...typography.body, ...sentence, color: colors.textSecondary },
  row: { justifyContent: 'center' },
  binPlace: { width: BIN },
  bin: { position: 'absolute', right: spacing.md, padding: spacing.xs },
  pressed: { opacity: 0.5 },
})
