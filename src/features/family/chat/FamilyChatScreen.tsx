import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { useMyFamily } from '../useMyFamily'
import { OpenFamilyChat } from './OpenFamilyChat'

/** The chat of the signed-in user's family. */
export function FamilyChatScreen() {
  const t = useText('screens')
  const mine = useMyFamily()
  const me = useSessionUser((user) => user)

  if (mine.data?.family && me) {
    const { family, membership, members } = mine.data
    return <OpenFamilyChat key={family._id} {...{ family, me }} role={membership?.role} memberCount={members?.length} />
  }
  // An older answer may know nothing of a family that they have just joined.
  const isSure = mine.isSuccess && !mine.isFetching
  return <Screen title={t('familyChat.title')}>{isSure ? <NoFamily /> : <StateView query={mine} />}</Screen>
}

function NoFamily() {
  const t = useText('screens')
  const navigation = useNavigation()
  const { params } = useRoute()
  // In this page's place, also on the way back into a room.
  const find = () => navigation.dispatch(StackActions.replace('FamilySquare', params))
  return (
    <StateView
      icon="people-outline"
      title={t('familyChat.noFamilyTitle')}
      text={t('familyChat.noFamilyText')}
      action={<Button label={t('familyChat.findFamily')} onPress={find} />}
    />
  )
}
