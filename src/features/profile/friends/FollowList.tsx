import { go } from '@/core/pages/navigation'
import { drawing } from '@/features/people/lists/ListedRow'
import type { ListedPerson } from '@/features/people/lists/listedPeople'
import { useListedPeople } from '@/features/people/lists/useListedPeople'
import { inSentence } from '@/i18n/inSentence'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { StateView } from '@/ui/StateView'
import { FollowRow } from './FollowRow'

const icons = { followers: 'people-outline', following: 'person-add-outline' } as const
const emptyTexts = { followers: 'userList.emptyFollowers', following: 'userList.emptyFollowing' } as const

/** Who follows the viewer, or whom the viewer follows. */
export function FollowList({ kind }: { kind: 'followers' | 'following' }) {
  const t = useText('screens')
  const { setFollowing, drop, lookAgain, ...list } = useListedPeople(kind)
  const tab = (say: Translate<'screens'>) => inSentence(say(`userList.${kind}`))
  const drawRow = (listed: ListedPerson) => (
    <FollowRow
      listed={listed}
      isFollower={kind === 'followers'}
      setFollowing={setFollowing}
      drop={drop}
      lookAgain={lookAgain}
      onPress={() => go('UserProfile', { userId: listed.person.id })}
    />
  )
  return (
    <PagedList
      list={list}
      renderItem={drawRow}
      drawing={drawing}
      texts={{ loading: t('userList.loading', { tab }), failed: t('userList.loadFailed', { tab }) }}
      empty={<StateView icon={icons[kind]} title={t('userList.emptyTitle', { tab })} text={t(emptyTexts[kind])} />}
    />
  )
}
