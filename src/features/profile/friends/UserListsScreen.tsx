import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { FriendPicker } from '@/features/people/lists/FriendPicker'
import type { ListedPerson, PeopleKind } from '@/features/people/lists/listedPeople'
import { useListTotal } from '@/features/people/lists/listTotals'
import type { Person } from '@/features/people/toPerson'
import { openChat } from '@/features/visit/openChat'
import { enterRoom } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing } from '@/ui/theme'
import { RoomActivePulse } from '../page/RoomActivePulse'
import { FollowList } from './FollowList'

const tabs = [
  { key: 'followers', icon: 'people-outline' },
  { key: 'following', icon: 'person-add-outline' },
  { key: 'friends', icon: 'people-circle-outline' },
] as const

/** Who follows the viewer, whom they follow, and their friends. */
export function UserListsScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'UserLists'>>()
  // What is asked for anew goes before what was chosen here.
  const [chosen, setChosen] = useState<{ kind: PeopleKind; of: typeof params }>()
  const kind = chosen?.of === params ? chosen.kind : params.type
  const total = useListTotal(kind)
  const t = useText('screens')
  const title = t(`userList.${kind}`)

  return (
    <Screen title={total === undefined ? title : `${title} (${total})`}>
      <View style={styles.page}>
        <View style={styles.tabs}>
          <Tabs
            isInset
            look="chips"
            value={kind}
            onChange={(next) => setChosen({ kind: next, of: params })}
            items={tabs.map(({ key, icon }) => ({ key, icon, label: t(`userList.${key}`) }))}
          />
        </View>
        {kind === 'friends' ? (
          <FriendPicker right={drawFriendButtons} onPick={openProfile} />
        ) : (
          <FollowList key={kind} kind={kind} />
        )}
      </View>
    </Screen>
  )
}

const openProfile = ({ id }: Person) => go('UserProfile', { userId: id })

const drawFriendButtons = (friend: ListedPerson) => <FriendButtons friend={friend} />

function FriendButtons({ friend: { person, room } }: { friend: ListedPerson }) {
  const t = useText('common')
  return (
    <View style={styles.buttons}>
      {room && <RoomActivePulse onPress={() => enterRoom(room.id, room.name, room.cover)} />}
      <IconButton
        icon="chatbubble-ellipses-outline"
        label={t('buttons.chat')}
        color={colors.primary}
        onPress={() => openChat(person)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  tabs: { paddingBottom: spacing.sm },
  buttons: { flexDirection: 'row', gap: spacing.xs },
})
