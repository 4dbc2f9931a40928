import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { textIn } from '@/core/records'
import { useStoreValue, type ValueStore } from '@/core/valueStore'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { CountBadge } from '@/ui/CountBadge'
import { Icon } from '@/ui/Icon'
import { MovingRows, RowPlace } from '@/ui/lists/RowPlace'
import { colors, typography } from '@/ui/theme'
import { localizeNotif } from '../localizeNotif'
import type { NotificationGroup } from './buildGroups'
import { BIN, Face, NotificationRow, type Tap } from './NotificationRow'
import { RowFrame, rowStyles } from './RowFrame'
import { TimeAgo } from './TimeAgo'

/** Keys of the groups that show what they hold. */
export type OpenGroups = ValueStore<ReadonlySet<string>>

type Props = { group: NotificationGroup; openGroups: OpenGroups; onOpen: (tap: Tap) => void }

/** One notification, or all from one person. A new one leaves the entries of others as they are drawn. */
export const NotificationEntry = memo(function NotificationEntry({ group, openGroups, onOpen }: Props) {
  if (group.items.length === 1) return <NotificationRow notification={group.latest} onOpen={onOpen} />
  return <Folded group={group} openGroups={openGroups} onOpen={onOpen} />
})

function Folded({ group: { key, sender, items, latest, unreadCount }, openGroups, onOpen }: Props) {
  const t = useText('screens')
  const isOpen = useStoreValue(openGroups).has(key)
  const name = localizeHiddenName(sender?.username || sender?.fullName || t('notification.userFallback'))
  const count = t('notification.groupCount', { count: items.length })
  const toggle = () =>
    openGroups.set((open) => new Set(isOpen ? [...open].filter((one) => one !== key) : [...open, key]))

  return (
    <>
      <RowFrame isUnread={unreadCount > 0} isOpen={isOpen} onPress={toggle}>
        <Face
          sender={sender}
          item={textIn(latest.data, 'itemImageUrl')}
          mark={<CountBadge count={items.length} color={colors.primary} textColor={colors.background} />}
        />
        <View style={rowStyles.lines}>
          <Text numberOfLines={1} style={[rowStyles.title, unreadCount > 0 && rowStyles.unread]}>
            {isolate(name, count)} · {count}
          </Text>
          <Text numberOfLines={1} style={styles.message}>
            {localizeNotif(latest).message}
          </Text>
          <TimeAgo time={latest.createdAt} />
        </View>
        {unreadCount > 0 && <View style={rowStyles.dot} />}
        <View style={styles.arrow}>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={colors.textMuted} />
        </View>
      </RowFrame>
      {isOpen && (
        <MovingRows count={items.length}>
          {items.map((item, i) => (
            <RowPlace key={item._id} value={i}>
              <NotificationRow notification={item} isFolded onOpen={onOpen} />
            </RowPlace>
          ))}
        </MovingRows>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  message: { ...typography.body, color: colors.textSecondary },
  // Below the bins of the others.
  arrow: { width: BIN, alignItems: 'center' },
})
