/*
 * Lists the people blocked from a room on a paged bottom sheet and lets the viewer lift a block.
 * One list state, loaded by a hook that is told whether the sheet is visible, feeds the rows as
 * well as the refresh button in the header. Each row first turns its raw entry into a person, then
 * hands that person's id and name to the unban handler.
 */
import type { BannedUser } from '@protocol/roomOrder'
import { StyleSheet, Text } from 'react-native'
import { timeAgo } from '@/core/times'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, typography } from '@/ui/theme'
import { handleUnbanUser } from '../state/moderation'
import { loggedPerson } from './LogRows'
import { RowButton } from './RowButton'
import { useBannedUsers } from './useBannedUsers'

/** Whom the host has blocked, on a sheet of its own. */
export function BannedUsers({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  // The header button reads busy from this same query, so it shows a fetch that is under way even
  // if nobody pressed it.
  const list = useBannedUsers(visible)
  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('bannedUsers.title')}
      left={<Icon name="ban-outline" size={22} color={colors.error} />}
      right={
        <RowButton
          icon="refresh-outline"
          color={colors.primary}
          label={t('common:retry')}
          busy={list.query.isFetching}
          onPress={list.refresh}
        />
      }
      height="75%"
      scrolls={false}
    >
      <PagedList
        list={list}
        renderItem={(entry) => <BannedRow entry={entry} />}
        empty={<StateView icon="checkmark-circle-outline" title={t('bannedUsers.noBanned')} />}
      />
    </Sheet>
  )
}

/**
 * Whoever did the blocking gets the host's label as the name to fall back on, while the blocked
 * person gets loggedPerson's own default for somebody unknown. The line for the reason is left out
 * when there is none, so such a row has one line fewer.
 */
function BannedRow({ entry: { kickedUser, kickedBy, reason, createdAt } }: { entry: BannedUser }) {
  const t = useText('liveRoom')
  const person = loggedPerson(kickedUser)
  return (
    <UserRow
      person={person}
      size={44}
      line2={
        <>
          <Text numberOfLines={1} style={styles.by}>
            {t('bannedUsers.by', { name: loggedPerson(kickedBy, t('seat.host')).name, time: timeAgo(createdAt) })}
          </Text>
          {reason ? (
            <Text numberOfLines={1} style={styles.reason}>
              {t('bannedUsers.reason', { reason })}
            </Text>
          ) : null}
        </>
      }
      right={
        <RowButton
          icon="shield-checkmark-outline"
          color={colors.success}
          label={t('bannedUsers.unban')}
          isWordy
          onPress={() => handleUnbanUser(person.id, person.name)}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  by: { ...typography.sm, color: colors.textSecondary },
  reason: { ...typography.sm, fontStyle: 'italic', color: colors.error },
})
