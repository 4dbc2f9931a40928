/*
 * Lets somebody pick people from two lists, the recent ones and the friends, under one search
 * field. The choice is not kept here: the chosen ids come in from the caller, each press goes out
 * through `onPick`, and both lists draw their marks from the same ids. The search text is held
 * above the tabs, so it stays when the tab changes.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { FriendPicker } from '@/features/people/lists/FriendPicker'
import type { Person } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import type { PagedListState } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { plainText } from '@/ui/text/plainText'
import { colors, spacing, typography } from '@/ui/theme'

type FriendTabsProps = {
  recent: PagedListState<Person>
  chosenIds: readonly string[]
  /**
   * Called for choosing and for taking out alike. The caller tells them apart by who is chosen
   * already.
   */
  onPick: (userId: string) => void
}

/** Those to choose from. Whoever stands in both lists is chosen in both. */
export function FriendTabs({ recent, chosenIds, onPick }: FriendTabsProps) {
  const t = useText('liveRoom')
  const [tab, setTab] = useState<'recent' | 'friends'>('recent')
  const [search, setSearch] = useState('')
  // Handed to both lists, so a mark looks and works the same in each. Its press does what a press
  // on the row does.
  const mark = (person: Person) => (
    <Choice person={person} isChosen={chosenIds.includes(person.id)} onPress={() => onPick(person.id)} />
  )

  return (
    <>
      <View style={styles.search}>
        <FormField kind="search" placeholder={t('share.searchPlaceholder')} value={search} onChange={setSearch} />
      </View>
      <Tabs
        isInset
        items={[
          { key: 'recent', label: t('share.tabRecent') },
          { key: 'friends', label: t('share.tabFriends') },
        ]}
        value={tab}
        onChange={setTab}
      />
      {tab === 'recent' ? (
        <RecentPeople list={recent} search={search} mark={mark} onPick={onPick} />
      ) : (
        <FriendPicker
          search={search}
          right={({ person }) => mark(person)}
          texts={{ none: t(search ? 'share.noResults' : 'share.noFriends'), notFound: t('share.noResults') }}
          onPick={({ id }) => onPick(id)}
        />
      )}
    </>
  )
}

type RecentPeopleProps = {
  list: PagedListState<Person>
  search: string
  mark: (person: Person) => ReactNode
  onPick: (userId: string) => void
}

function RecentPeople({ list, search, mark, onPick }: RecentPeopleProps) {
  const t = useText('liveRoom')
  // Name and search both go through `plainText`, so they are compared in the same form.
  const sought = plainText(search)
  const rows = list.rows.filter(({ name }) => plainText(name).includes(sought))
  // Only the rows are replaced, the rest of the list's state is passed on, so the search covers no
  // more than what has been loaded. The frame is taken off a copy, and the person in the list
  // keeps theirs. An empty list tells a search without a match from having no recent people at
  // all.
  return (
    <PagedList
      list={{ ...list, rows }}
      renderItem={(person) => (
        <UserRow
          person={{ ...person, frame: null }}
          size={50}
          line2={person.online && <Text style={styles.online}>{t('share.online')}</Text>}
          right={mark(person)}
          onPress={() => onPick(person.id)}
        />
      )}
      empty={<StateView icon="people-outline" title={t(search ? 'share.noResults' : 'share.noRecent')} />}
    />
  )
}

/**
 * The icon alone says nothing to a screen reader, so the role, the checked state and the person's
 * name are given here.
 */
function Choice({ person, isChosen, onPress }: { person: Person; isChosen: boolean; onPress: () => void }) {
  return (
    <Pressable role="checkbox" aria-checked={isChosen} aria-label={person.name} onPress={onPress} style={styles.choice}>
      <Icon
        name={isChosen ? 'checkmark-circle' : 'ellipse-outline'}
        size={26}
        color={isChosen ? colors.primary : colors.textMuted}
      />
    </Pressable>
  )
}

/**
 * The mark's box is 40 wide around an icon of 26, which leaves 7 on each side that can be pressed
 * too.
 */
const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  online: { ...typography.sm, color: colors.success },
  choice: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
