import type { SessionUser } from '@protocol/auth'
import type { RelationshipDetail } from '@protocol/relations'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { definePreference } from '@/core/preferences'
import { useSessionUser } from '@/core/session'
import { useToldHere } from '@/features/notifications/useToldHere'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { CpLevelGuide } from '../CpLevelGuide'
import { useGuidePages } from '../cpArt'
import { detailQuery } from '../relationQueries'
import { PairFaces } from './PairHeader'
import { PairPage } from './PairPage'
import { inviteLevelOf } from './pairPage'

type Params = RouteParams['Relationship']

/** The page of the viewer and somebody else: friends, or a couple. */
export function RelationshipScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'Relationship'>>()
  // Another person on the same page begins anew.
  return <Relationship key={params.userId} {...params} />
}

function Relationship(params: Params) {
  const t = useText('screens')
  const common = useText('common')
  const query = useQuery(detailQuery(params.userId))
  const guide = useGuide()
  const me = useSessionUser(self)
  useToldHere('couple', params.userId)
  const partner = partnerIn(params, query.data)
  const faces = { ...me, rightAvatar: partner.avatar, rightFrame: partner.frame, rightName: partner.name }
  return (
    <Screen
      title={t('cpCenter.title')}
      right={<IconButton icon="help-circle-outline" label={common('buttons.help')} onPress={guide.open} />}
    >
      {query.data ? (
        <PairPage detail={query.data} query={query} partner={partner} faces={faces} isCovered={guide.isOpen} />
      ) : (
        <>
          <View style={styles.known}>
            <PairFaces faces={faces} />
          </View>
          <StateView query={query} />
        </>
      )}
      <CpLevelGuide visible={guide.isOpen} inviteLevel={inviteLevelOf(query.data)} onClose={guide.close} />
    </Screen>
  )
}

const self = (user: SessionUser | null) => ({
  leftAvatar: user?.profilePicture,
  leftFrame: user?.equippedFrameUrl,
  leftName: user?.username,
})

/** As whoever opened the page knew them, until the server says more. */
const partnerIn = ({ userId, userName, userAvatar }: Params, detail?: RelationshipDetail) =>
  toPerson({ ...detail?.partner, _id: userId }, { byName: true, name: userName, avatar: userAvatar })

const guideSeen = definePreference('cpCenter.guideSeen', '')

/** Opens by itself once. Without pictures there is none. */
function useGuide() {
  const [isWanted, setWanted] = useState(false)
  const isThere = useGuidePages().length > 0
  useEffect(() => {
    guideSeen.get().then((seen) => seen || setWanted(true))
  }, [])
  return {
    isOpen: isWanted && isThere,
    open: () => setWanted(true),
    close: () => {
      setWanted(false)
      guideSeen.set('1')
    },
  }
}

const styles = StyleSheet.create({ known: { padding: spacing.lg } })
