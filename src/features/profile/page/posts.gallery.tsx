import type { Post } from '@protocol/feed'
import type { PublicProfile } from '@protocol/users'
import { StyleSheet, View } from 'react-native'
import { ShownProfileHost } from '@/features/people/ShownProfile'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { GloryTab } from './GloryTab'
import { ProfilePost } from './ProfilePost'

const photos = (...names: string[]) => names.map((name) => ({ url: art(`photo/${name}.webp`) }))
const video = (thumbnail: string, metadata: object) => [
  { url: '/film.mp4', metadata: { thumbnail: photos(thumbnail)[0]?.url, ...metadata } },
]
const emoji = (code: string) => art(`emoji/${code}.webp`)

type Sample = Post & { isMarked?: boolean; isOwn?: boolean }

const posts: Record<string, Sample> = {
  'The own one, with the largest numbers': {
    _id: 'own',
    isOwn: true,
    approvalStatus: 'pending',
    content: 'Bu gece sahne benim 🎶',
    images: photos('stage_ayse'),
    stats: { likesCount: 1_234_567, commentsCount: 12_345, sharesCount: 9999 },
    isLikedByCurrentUser: true,
    timeAgo: '23h ago',
    hashtags: ['müzik', 'oyun', 'ÇokUzunBirEtiketDeVar', 'akşam', 'istanbul'],
  },
  'Two photos, and a link leads here': {
    _id: 'two',
    isMarked: true,
    images: photos('cafe_ayse_zeynep', 'cafe'),
    stats: { likesCount: 64 },
    timeAgo: '9h ago',
  },
  'Five photos, one of them broken': {
    _id: 'five',
    images: [{ url: '/nowhere.webp' }, ...photos('beach', 'snow', 'garden', 'fire')],
    timeAgo: '2d ago',
  },
  'A tall video': {
    _id: 'tall',
    content: 'Sesi açın',
    videos: video('beach', { width: 360, height: 640, duration: 65.4 }),
  },
  'A wide one, with nothing known of it': { _id: 'wide', videos: video('', { aspectRatio: 16 / 9 }) },
  'Words only, and no counts': { _id: 'bare', content: 'Merhaba dünya 👋', timeAgo: 'just now' },
}

const glory: PublicProfile['glory'] = {
  cars: [{ imageUrl: emoji('1f3ce'), isEquipped: true }, { imageUrl: emoji('1f680') }, { imageUrl: emoji('1f409') }],
  carsHasMore: true,
  gifts: ['1f339', '1f9f8', '1f382', '1f984', '1f451'].map((code, i) => ({
    giftId: code,
    imageUrl: emoji(code),
    count: 12 ** (i + 1),
  })),
}

export function Gallery() {
  return (
    <>
      {Object.entries(posts).map(([name, { isMarked = false, isOwn = false, ...post }]) => (
        <Example key={name} name={name}>
          <Page profile={{ _id: 'ayse' }}>
            <ProfilePost post={post} authorId="ayse" isOwn={isOwn} isMarked={isMarked} />
          </Page>
        </Example>
      ))}
      <Example name="Glory">
        <Page profile={{ _id: 'ayse', glory }}>
          <GloryTab />
        </Page>
      </Example>
      <Example name="No glory yet">
        <Page profile={{ _id: 'nehir' }}>
          <GloryTab />
        </Page>
      </Example>
    </>
  )
}

const Page = ({ profile, children }: { profile: PublicProfile; children: React.ReactNode }) => (
  <ShownProfileHost userId={profile._id} profile={profile} isSelf={false} refresh={async () => {}}>
    <View style={styles.page}>{children}</View>
  </ShownProfileHost>
)

const styles = StyleSheet.create({ page: { marginHorizontal: -spacing.lg } })
