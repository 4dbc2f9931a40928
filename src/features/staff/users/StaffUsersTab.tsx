/*
 * Searches for users and opens a sheet for the one pressed, or a second sheet that rewards many at
 * once. Both sheets share one desk, so while something is sent from either, nothing can be sent
 * from the other. A user's sheet closes in two steps: `isLeaving` hides it while its user is still
 * there to draw, and `onClosed` then clears `open`. Clearing it at once would take the sheet away
 * before it could move out.
 */
import { staffRights } from '@protocol/rules/staffRights'
import type { StaffUser } from '@protocol/staff'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { ActionList } from '@/ui/lists/ActionList'
import { PagedList } from '@/ui/lists/PagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing } from '@/ui/theme'
import { withQueues } from '../queues/StaffQueue'
import { SearchBar } from '../SearchBar'
import { useDecisions } from '../useDecisions'
import { BulkFlow } from './BulkFlow'
import { FormScroll } from './FormScroll'
import { FoundUser } from './FoundUser'
import { UserSheet } from './UserSheet'
import { useFoundUsers } from './useFoundUsers'
import { refreshUsers } from './userQueries'

/** Finds people, and does for or against them what one's areas allow. */
export function StaffUsersTab() {
  // The areas decide whether the bulk reward is offered here, and go on to the user's sheet.
  const { areas } = staffRights(useSessionUser((user) => user))
  const { isAsked, list, search } = useFoundUsers()
  // After each request, successful or not, `refreshUsers` runs before the outcome is told.
  const desk = useDecisions(refreshUsers)
  // Whom it is about stays until the sheet has gone.
  const [open, setOpen] = useState<{ user: StaffUser; isLeaving?: true } | null>(null)
  // A flag is enough here, unlike `open`: this sheet is about nobody in particular and stays
  // mounted.
  const [isBulk, setBulk] = useState(false)

  // Before the first search a hint stands in place of the list, so that "Sonuç yok" is said only
  // of a search. The key gives each user a sheet with fresh state. The bulk sheet doesn't scroll
  // by itself because `FormScroll` inside it does.
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <SearchBar placeholder="ID veya kullanıcı adı ara…" onSearch={search} />
        {areas.includes('grants') && (
          <ActionList
            isCalm
            look="card"
            items={[{ icon: 'gift-outline', label: 'Toplu Ödül Ver', run: () => setBulk(true) }]}
          />
        )}
      </View>
      {isAsked ? (
        <PagedList
          list={withQueues(list)}
          renderItem={(user) => <FoundUser user={user} onPress={() => setOpen({ user })} />}
          empty={<StateView icon="person-outline" title="Sonuç yok" />}
        />
      ) : (
        <StateView icon="search" title="Bir kullanıcı ara" />
      )}
      {open && (
        <UserSheet
          key={open.user._id}
          row={open.user}
          areas={areas}
          desk={desk}
          visible={!open.isLeaving}
          onClose={() => setOpen({ ...open, isLeaving: true })}
          onClosed={() => setOpen(null)}
        />
      )}
      <Sheet
        visible={isBulk}
        kind="bottom"
        height="90%"
        scrolls={false}
        title="Toplu Ödül Ver"
        // What is typed here is too long to lose by a touch beside it.
        backdropCloses={false}
        busy={desk.busyId !== null}
        onClose={() => setBulk(false)}
      >
        <FormScroll>
          <BulkFlow desk={desk} />
        </FormScroll>
      </Sheet>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { gap: spacing.sm, padding: spacing.md },
})
