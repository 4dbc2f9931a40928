import type { Family } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'
import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useStore } from 'zustand'
import { useText } from '@/i18n/useText'
import { KeyboardArea, useFootPad } from '@/platform/screen/keyboard'
import { PageHeader } from '@/ui/PageHeader'
import { StateView } from '@/ui/StateView'
import { FamilyEmblem } from '../FamilyEmblem'
import { FamilyComposer } from './FamilyComposer'
import { FamilyThread } from './FamilyThread'
import type { FamilyMe } from './familyTalk'
import { useFamilyChat } from './useFamilyChat'

type OpenFamilyChatProps = {
  family: Family
  me: FamilyMe
  /** The own one in the family. */
  role: string | undefined
  /** As long as the family itself doesn't say. */
  memberCount?: number
}

export function OpenFamilyChat({ family, me, role, memberCount = 1 }: OpenFamilyChatProps) {
  const t = useText('screens')
  const navigation = useNavigation()
  const { top } = useSafeAreaInsets()
  const { chat, isSeen } = useFamilyChat(family._id, me)
  const isLoaded = useStore(chat.state, (state) => state.isLoaded)
  const isFetching = useStore(chat.state, (state) => state.isFetching)
  const error = useStore(chat.state, (state) => state.error)

  return (
    <KeyboardArea style={[styles.page, { paddingTop: top, paddingBottom: useFootPad() }]}>
      <PageHeader
        title={family.name || t('familyChat.title')}
        subtitle={t('familyChat.memberCount', { count: family.memberCount ?? memberCount })}
        lead={<FamilyEmblem uri={family.emblem} size={40} />}
        onBack={navigation.goBack}
      />
      {isLoaded ? (
        <>
          <FamilyThread chat={chat} isSeen={isSeen} canDelete={familyRights(role).manage} />
          <FamilyComposer chat={chat} />
        </>
      ) : (
        <StateView query={{ error, isFetching, refetch: () => chat.catchUp() }} />
      )}
    </KeyboardArea>
  )
}

const styles = StyleSheet.create({
  // In a wide window, answers would stand far from questions.
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
})
