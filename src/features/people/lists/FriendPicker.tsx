import { type ReactNode, useEffect } from 'react'
import { ActivityIndicator, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { inSentence } from '@/i18n/inSentence'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { useRowRests } from '@/ui/lists/RowPlace'
import { StateView } from '@/ui/StateView'
import { plainText } from '@/ui/text/plainText'
import { colors, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import type { Person } from '../toPerson'
import { drawing, ListedRow } from './ListedRow'
import { formatLastSeen } from './lastSeen'
import type { ListedPerson } from './listedPeople'
import { useListedPeople } from './useListedPeople'

export type FriendPickerProps = {
  /** Only those whose name holds this. */
  search?: string
  /** What stands at the end of a friend's row. */
  right?: (friend: ListedPerson) => ReactNode
  /** Whom something is being done for. Until it is done, all rows rest. */
  busyId?: string
  /** A press may be all it takes to give them something. Rows that have only just come take none. */
  isGift?: boolean
  /** In place of the usual words. */
  texts?: { loading?: string; none?: string; notFound?: string }
  onPick: (friend: Person) => void
}

/** The own friends, with who is there right now. */
export function FriendPicker({ search = '', right, busyId, isGift = false, texts, onPick }: FriendPickerProps) {
  const t = useText('screens')
  const list = useListedPeople('friends')
  const { rows, isComplete, moreFailed, more } = list
  const rest = useRest(isGift && rows.length > 0)
  const sought = plainText(search)
  const tab = (say: Translate<'screens'>) => inSentence(say('userList.friends'))
  const found = sought ? rows.filter(({ person }) => plainText(person.name).includes(sought)) : rows

  // Whoever is sought may be on any page.
  const isLookingOn = sought !== '' && rows.length > 0 && !isComplete && !moreFailed
  useEffect(() => {
    if (isLookingOn && rows.length > 0) more()
  }, [isLookingOn, rows, more])

  const drawFriend = (friend: ListedPerson) => (
    <FriendRow
      friend={friend}
      right={right}
      isBusy={friend.person.id === busyId}
      isGift={isGift}
      rest={rest}
      onPick={busyId === undefined ? onPick : undefined}
    />
  )

  return (
    <PagedList
      list={{ ...list, rows: found }}
      renderItem={drawFriend}
      drawing={drawing}
      texts={{
        loading: texts?.loading ?? t('userList.loading', { tab }),
        failed: t('userList.loadFailed', { tab }),
      }}
      empty={
        sought ? (
          !isLookingOn && <StateView icon="people-outline" title={texts?.notFound ?? t('userList.noUsers')} />
        ) : (
          <StateView
            icon="people-circle-outline"
            title={texts?.none ?? t('userList.emptyTitle', { tab })}
            text={texts?.none ? undefined : t('userList.emptyFriends')}
          />
        )
      }
    />
  )
}

type FriendRowProps = { friend: ListedPerson; isBusy: boolean; isGift: boolean; rest?: ViewStyle } & Partial<
  Pick<FriendPickerProps, 'right' | 'onPick'>
>

function FriendRow({ friend, right, isBusy, isGift, rest, onPick }: FriendRowProps) {
  const { person, bio, lastActive } = friend
  useRowRests(isGift)
  return (
    <View collapsable={false} style={[!isBusy && !onPick && styles.resting, isGift && rest]}>
      <ListedRow
        person={person}
        isOnline={person.online}
        status={<Presence isOnline={person.online} lastActive={lastActive} />}
        bio={bio}
        right={isBusy ? <ActivityIndicator color={colors.primary} /> : right?.(friend)}
        onPress={onPick && (() => onPick(person))}
      />
    </View>
  )
}

function Presence({ isOnline, lastActive }: { isOnline: boolean; lastActive?: string }) {
  const t = useText('screens')
  return (
    <Text numberOfLines={1} style={[styles.presence, isOnline && styles.online]}>
      {isOnline ? t('userList.online') : formatLastSeen(lastActive, t)}
    </Text>
  )
}

const styles = StyleSheet.create({
  resting: { opacity: 0.5 },
  presence: { ...typography.sm, color: colors.textMuted },
  online: { color: colors.success },
})
