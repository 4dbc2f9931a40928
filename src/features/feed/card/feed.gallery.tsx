import type { Post } from '@protocol/feed'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { report } from '../report/report'
import { PostCard } from './PostCard'

const photos = (...names: string[]) => names.map((name) => ({ url: art(`photo/${name}.webp`) }))
const places = [
  'beach',
  'snow',
  'garden',
  'fire',
  'cafe',
  'stage',
  'beach_can',
  'cafe_ayse',
  'garden_zeynep',
  'snow_can',
]

const zeynep: Post['author'] = {
  _id: 'zeynep',
  username: 'Zeynep',
  profilePicture: art('avatar/zeynep.webp'),
  isVerified: true,
  vipLevel: 6,
  age: 24,
  gender: 'female',
  levelInfo: { wealthLevel: 41, charmingLevel: 88 },
}

const posts: Record<string, Omit<Post, '_id'>> = {
  'One word': { author: zeynep, content: 'Selam', timeAgo: 'just now', stats: {} },
  'The longest name, no picture, much to read': {
    author: { _id: 'long', username: 'Abdurrahman Muhammed Çelikkanatlıoğlu', isVerified: true },
    content: `${'Uzun bir gece, uzun bir yazı. '.repeat(12)}${'çok'.repeat(60)}`,
    hashtags: ['müzik', '', 'ÇokUzunBirEtiketDeVar', 5 as unknown as string, 'akşam', 'istanbul', 'çok'.repeat(30)],
    isLikedByCurrentUser: true,
    stats: { likesCount: 1_234_567, commentsCount: 12_345, sharesCount: 99_999 },
    timeAgo: '23h ago',
    approvalStatus: 'pending',
  },
  ...Object.fromEntries(
    [1, 2, 3, 5, 10].map((count) => [
      `Photos: ${count}`,
      { author: zeynep, images: photos(...places.slice(0, count)) },
    ]),
  ),
  'A tall video': {
    author: zeynep,
    content: 'Sesi açın',
    videos: [
      { url: '/film.mp4', metadata: { width: 360, height: 640, duration: 65.4, thumbnail: art('photo/beach.webp') } },
    ],
  },
  'A wide one, with nothing else known of it': {
    author: { _id: 'nobody' },
    videos: [{ url: '/film.mp4', metadata: { aspectRatio: 16 / 9 } }],
  },
}

export function Gallery() {
  return (
    <>
      <Example name="Report" row>
        <Button label="A post" onPress={() => report({ reportedPostId: 'post' })} />
        <Button label="Somebody" onPress={() => report({ reportedUserId: 'zeynep' })} />
      </Example>
      {Object.entries(posts).map(([name, post]) => (
        <Example key={name} name={name}>
          <View style={styles.page}>
            <PostCard post={{ ...post, _id: name }} onComments={() => {}} />
          </View>
        </Example>
      ))}
    </>
  )
}

const styles = StyleSheet.create({ page: { marginHorizontal: -spacing.lg } })
