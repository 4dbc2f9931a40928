import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StateView } from '@/ui/StateView'
import { useAction } from '@/ui/useAction'
import type { HomeTab } from '../homeQueries'
import { openOwnRoom } from '../openOwnRoom'

/** Whoever has no room yet is asked to open one. */
export function NoRooms({ tab, hasOwnRoom }: { tab: HomeTab; hasOwnRoom: boolean }) {
  const t = useText('screens')
  const create = useAction({ send: openOwnRoom })
  const isFriends = tab === 'friends'
  const title = isFriends ? t('home.noFriendsRooms') : t('home.noRoomsTitle')
  if (hasOwnRoom) return <StateView icon="mic-outline" title={title} text={t('home.noActiveRoom')} />

  const hint = isFriends ? t('home.noFriendsRoomsHint') : t('home.beFirstToCreate')
  const button = <Button label={t('home.createRoom')} icon="add" busy={create.busy} onPress={create.run} />
  return <StateView icon="mic-outline" title={title} text={hint} action={button} />
}
