import './areaFiles'
import { ApiError } from '@protocol/apiError'
import { useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RouteParams } from '@/core/pages/routes'
import { saysGone } from '@/core/stillThere'
import { hasSetting } from '@/features/people/hiddenNames'
import { metPerson } from '@/features/people/metPerson'
import { useFollow } from '@/features/people/reachOut'
import { deriveFollowing } from '@/features/people/relationship'
import { ShownProfileHost, useShownProfile } from '@/features/people/ShownProfile'
import { couplesQuery } from '@/features/relations/couplesQuery'
import { userGuardiansQuery } from '@/features/relations/guardians/guardianQueries'
import { closeFriendsQuery, pairStatusQuery } from '@/features/relations/relationQueries'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { PagedList } from '@/ui/lists/PagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { AboutTab } from './page/AboutTab'
import { albumQuery } from './page/albumApi'
import { FindMeButton } from './page/FindMeButton'
import { GloryTab } from './page/GloryTab'
import { ProfileBar } from './page/ProfileBar'
import { ProfileCover } from './page/ProfileCover'
import { ProfileMenu } from './page/ProfileMenu'
import { useProfilePosts } from './page/ProfilePosts'
import { ProfileTopBar } from './page/ProfileTopBar'
import { useCarEntrance } from './page/useCarEntrance'
import { type ProfilePageState, retryFailed, useProfilePage } from './useProfilePage'

/** The page of anybody, the viewer's own included. */
export function UserProfileScreen() {
  const params = (useRoute().params ?? {}) as Partial<RouteParams['UserProfile']>
  // Another person on the same page begins anew.
  return <UserProfile key={params.userId} {...params} />
}

function UserProfile({ userId = '', scrollToPost }: Partial<RouteParams['UserProfile']>) {
  const page = useProfilePage(userId)
  const { query, isSelf } = page
  return (
    <ShownProfileHost userId={userId} profile={query.data} isSelf={isSelf} refresh={query.refetch}>
      <ProfilePage {...page} scrollToPost={scrollToPost} />
    </ShownProfileHost>
  )
}

function ProfilePage({ query, isSelf, whereabouts, scrollToPost }: ProfilePageState & { scrollToPost?: string }) {
  const t = useText('screens')
  const navigation = useNavigation()
  const [tab, setTab] = useState<'profile' | 'glory'>('profile')
  const [isMenuOpen, setMenuOpen] = useState(false)
  const [isScrolled, setScrolled] = useState(false)
  const { top } = useSafeAreaInsets()
  const { userId, profile } = useShownProfile()
  const posts = useProfilePosts({ scrollToPost })
  // Asked beside the profile, not after it: cover and bar find them there.
  // Anew with each visit: photos they have deleted and people they have hidden must not show again.
  useQuery({ ...albumQuery(userId), refetchOnMount: 'always', notifyOnChangeProps: [] })
  useQuery({ ...couplesQuery(userId), refetchOnMount: 'always', notifyOnChangeProps: [] })
  useQuery({ ...userGuardiansQuery(userId), notifyOnChangeProps: [] })
  useQuery({ ...pairStatusQuery(userId), enabled: !isSelf && userId !== '', notifyOnChangeProps: [] })
  useQuery({
    ...closeFriendsQuery(userId),
    enabled: userId !== '',
    refetchOnMount: 'always',
    notifyOnChangeProps: [],
  })
  useCarEntrance(query.isFetchedAfterMount)
  const follow = useFollow(userId, {
    failed: (error) =>
      dialog.fail(error, {
        title: t('common:status.error'),
        refused: t('common:alerts.failedUpdateFollowStatus'),
        icon: 'alert-circle-outline',
        withCode: false,
      }),
  })
  if (!profile || isGone(query)) return <Unknown query={query} retry={() => retryFailed(userId)} />

  const refresh = async () => {
    retryFailed(userId)
    const [{ error }] = await Promise.all([query.refetch(), posts.refresh(), !isSelf && whereabouts.refresh()])
    if (error && !isSilent(error)) tellError(t('common:alerts.failedLoadProfile'))
  }
  const isGlory = tab === 'glory'
  const { room, find, isFinding } = whereabouts
  const canFind = room !== null && !hasSetting(profile, 'isInvisible') && !hasSetting(profile, 'disableFindMe')

  return (
    <View style={styles.page}>
      <PagedList
        list={isGlory ? { ...posts, ...noRows, refresh } : { ...posts, refresh }}
        renderItem={posts.renderItem}
        scroller={posts.scroller}
        drawing={{
          ...posts.drawing,
          onScroll: ({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > TOP_BAR),
        }}
        header={
          <>
            <ProfileCover
              topBar={<ProfileTopBar roomId={room?._id ?? null} openMenu={() => setMenuOpen(true)} />}
              findMe={canFind && <FindMeButton busy={isFinding} onPress={find} />}
            />
            <Tabs
              isInset
              items={[
                { key: 'profile', label: t('userProfile.profile') },
                { key: 'glory', label: t('userProfile.glory') },
              ]}
              value={tab}
              onChange={setTab}
            />
            {isGlory ? <GloryTab /> : <AboutTab />}
          </>
        }
        texts={{ failed: t('common:alerts.failedLoadPosts') }}
        empty={!isGlory && <Text style={styles.empty}>{t('userProfile.noPostsYet')}</Text>}
        contentStyle={[styles.width, isSelf ? styles.end : styles.aboveBar]}
      />
      {isScrolled && <View style={[styles.belowClock, { height: top }]} />}
      {!isSelf && <ProfileBar profile={profile} follow={follow} />}
      {!isSelf && (
        <ProfileMenu
          visible={isMenuOpen}
          profile={profile}
          toggleFollow={() => follow.run(deriveFollowing(profile))}
          onClose={() => setMenuOpen(false)}
          // By then they may have gone on from here.
          leave={() => navigation.isFocused() && navigation.goBack()}
        />
      )}
    </View>
  )
}

/** By then it has gone, and whatever follows would stand behind the phone's clock. */
const TOP_BAR = 48

const noRows = { rows: [], query: { data: { rows: [] }, error: null, isFetching: false, refetch: () => {} } }

function tellError(message: string): void {
  dialog.tell({ title: i18n.t('status.error'), message, tone: 'error', icon: 'alert-circle-outline' })
}

type Query = ProfilePageState['query']

/** The server says that there is no such person. Anything else may be different the next time. */
const isGone = ({ error, isFetching }: Query): boolean =>
  !isFetching && error instanceof ApiError && (error.error === 'USER_NOT_FOUND' || saysGone(error))

/** In place of a profile that isn't there, or not yet. */
function Unknown({ query, retry }: { query: Query; retry: () => void }) {
  const t = useText('screens')
  const navigation = useNavigation()
  const { userId } = useShownProfile()
  const [met] = useState(() => metPerson(userId))
  if (met && !isGone(query)) {
    return (
      <View style={styles.page}>
        <ProfileCover met={met} topBar={<ProfileTopBar roomId={null} openMenu={() => {}} />} />
        <StateView query={{ ...query, refetch: retry }} failed={t('common:alerts.failedLoadProfile')} />
      </View>
    )
  }
  return (
    <Screen title="">
      {isGone(query) ? (
        <StateView
          icon="person-outline"
          title={t('userProfile.userNotFound')}
          action={<Button kind="outline" label={t('userProfile.goBack')} onPress={navigation.goBack} />}
        />
      ) : (
        <StateView
          query={{ ...query, refetch: retry }}
          loading={t('userProfile.loadingProfile')}
          failed={t('common:alerts.failedLoadProfile')}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  belowClock: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: colors.background },
  // In a wide window, covers and posts would become strips.
  width: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  end: { paddingBottom: 40 },
  aboveBar: { paddingBottom: 100 },
  empty: { ...typography.body, padding: spacing.xxl, textAlign: 'center', color: colors.textMuted },
})
