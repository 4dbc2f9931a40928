import './areaFiles'
import type { AlbumPhoto } from '@protocol/album'
import type { CoupleRelation, PairStatus } from '@protocol/relations'
import type { PublicProfile } from '@protocol/users'
import { type QueryKey, useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { queryClient } from '@/core/queryClient'
import { ShownProfileHost } from '@/features/people/ShownProfile'
import { CoupleButton } from '@/features/relations/CoupleButton'
import { couplesQuery } from '@/features/relations/couplesQuery'
import { closeFriendsQuery, pairStatusQuery } from '@/features/relations/relationQueries'
import { art, Example } from '@/ui/Example'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { AboutTab } from './page/AboutTab'
import { albumQuery } from './page/albumApi'
import { FindMeButton } from './page/FindMeButton'
import { ProfileCover } from './page/ProfileCover'

async function loadSamples(): Promise<Sample[]> {
  const answer = await fetch(`${BASE_URL}/operator/people`)
  const [star, other]: PublicProfile[] = await answer.json()
  const samples = samplesOf(star, other)
  for (const { name, photos = [], username } of samples) {
    const album = photos.map((url, order): AlbumPhoto => ({ _id: url, url, order }))
    know(albumQuery(name).queryKey, album)
    // Two faces on the cover of whoever needs the most room.
    const couple: CoupleRelation = { partner: star, level: 4, relationType: 'couple', profileBound: true }
    know(couplesQuery(name).queryKey, (username?.length ?? 0) > 20 ? [couple] : [])
    know(closeFriendsQuery(name).queryKey, [])
    know(pairStatusQuery(name).queryKey, strangers)
  }
  for (const status of statuses) know(pairStatusQuery(status).queryKey, { ...strangers, status })
  return samples
}

const strangers: PairStatus = { status: 'none', points: 0, level: 1 }

/** The server has never heard of these people. */
function know(queryKey: QueryKey, data: unknown): void {
  queryClient.setQueryDefaults(queryKey, { gcTime: Number.POSITIVE_INFINITY })
  queryClient.setQueryData(queryKey, data)
}

export function Gallery() {
  const samples = useQuery({ queryKey: ['gallery', 'profiles'], queryFn: loadSamples })
  if (!samples.data) return <StateView query={samples} />

  return (
    <>
      {samples.data.map(({ name, photos, ...profile }) => (
        <Example key={name} name={name}>
          <Page profile={{ ...profile, _id: name }}>
            <View style={styles.page}>
              <ProfileCover
                topBar={<Text style={styles.bar}>{profile.username}</Text>}
                findMe={profile.isOnline && <FindMeButton busy={false} onPress={() => {}} />}
              />
              {profile.stats && <AboutTab />}
            </View>
          </Page>
        </Example>
      ))}
      <Example name="A couple: not yet, asked, asked by them, bonded" row>
        {statuses.map((status) => (
          <Page key={status} profile={{ _id: status }}>
            <CoupleButton />
          </Page>
        ))}
      </Example>
    </>
  )
}

const Page = ({ profile, children }: { profile: PublicProfile; children: ReactNode }) => (
  <ShownProfileHost userId={profile._id} profile={profile} isSelf={false} refresh={async () => {}}>
    {children}
  </ShownProfileHost>
)

const statuses = ['none', 'pending_sent', 'pending_received', 'bonded'] as const

type Sample = Partial<PublicProfile> & { name: string; photos?: string[] }

const photo = (name: string) => art(`photo/${name}.webp`)
const now = Date.now()

const samplesOf = (star: PublicProfile | undefined, other: PublicProfile | undefined): Sample[] => [
  {
    ...star,
    name: 'Everything, and in a room',
    photos: ['stage_ayse', 'beach_ayse', 'cafe_ayse_zeynep'].map(photo),
    isOnline: true,
    isVerified: true,
    createdAt: new Date(now).toISOString(),
    location: 'İstanbul',
    stats: { postsCount: 12, followersCount: 1204, followingCount: 86 },
    bio: 'Geceleri şarkı söylerim. Odama bekleriz!',
  },
  {
    ...other,
    name: 'The longest of all, on white',
    profilePicture: white,
    username: 'Maximiliane-Alexandrina von Hohenstein',
    role: 'admin',
    gender: 'female',
    age: 28,
    vip: { level: 4 },
    levelInfo: { wealthLevel: 128, charmingLevel: 104 },
    isVerified: true,
    isOnline: true,
    createdAt: new Date(now).toISOString(),
    location: 'Llanfairpwllgwyngyll, Anglesey, United Kingdom',
    stats: { followersCount: 1_234_567 },
  },
  { name: 'Nothing at all' },
  { name: 'A picture that fails', username: 'Nehir', profilePicture: '/nowhere.webp', playerId: '1000012' },
  {
    name: 'Photos without a picture, one of them broken',
    username: 'Zeynep',
    equippedNickEffect: 'legendary',
    playerId: '1000008',
    lastActive: new Date(now - 7_200_000).toISOString(),
    photos: [photo('roof_zeynep'), '/nowhere.webp', photo('snow_can')],
  },
]

/** As bright as pictures get. */
const white =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"%3E%3Crect width="4" height="3" fill="white"/%3E%3C/svg%3E'

const styles = StyleSheet.create({
  page: { marginHorizontal: -spacing.lg },
  bar: { ...typography.h3, padding: spacing.md, color: colors.text },
})
