import type { PostComment } from '@protocol/feed'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { changeComments, noComments } from '../commentList'
import { CommentPage } from './CommentPage'
import { CommentRow } from './CommentRow'
import { type CommentLook, pageLook, sheetLook } from './commentLook'
import { type CommentWords, pageWords, sheetWords } from './commentWords'

const zeynep = { _id: 'zeynep', username: 'Zeynep', profilePicture: art('avatar/zeynep.webp'), isVerified: true }

const samples: Record<string, PostComment> = {
  'A reply, and a reply that was changed': {
    _id: 'talk',
    author: zeynep,
    content: 'Bu gece oradayım! 💛',
    timeAgo: '2h ago',
    isLikedByCurrentUser: true,
    stats: { likesCount: 1_234_567 },
    replies: [
      { _id: 'one', author: { username: 'Ayşe' }, content: 'En ön sıra senin 😘', timeAgo: '110m ago' },
      { _id: 'two', author: zeynep, content: 'Söz!', timeAgo: '90m ago', lastEditedAt: '2026-01-01T20:00:00Z' },
    ],
  },
  'The longest name, and a word without end': {
    _id: 'long',
    author: { username: 'Abdurrahman Muhammed Çelikkanatlıoğlu', isVerified: true },
    content: `${'çok'.repeat(40)} güzel`,
    timeAgo: '23h ago',
    lastEditedAt: '2026-01-01T20:00:00Z',
  },
  'Nothing known': { _id: 'bare', author: null, stats: null, replies: null },
}
const { list } = changeComments(noComments, { type: 'loaded', comments: Object.values(samples) })

export function Gallery() {
  return (
    <>
      <Rows words={sheetWords(useText('components'))} look={sheetLook} />
      <Rows words={pageWords(useText('screens'))} look={pageLook} />
    </>
  )
}

const Rows = ({ words, look }: { words: CommentWords; look: CommentLook }) => (
  <CommentPage value={{ postId: '', words, look, focusField: () => {} }}>
    {list.map((comment, i) => (
      <Example key={comment._id} name={Object.keys(samples)[i] ?? ''}>
        <View style={[styles.page, { backgroundColor: look.ink.background }]}>
          <CommentRow comment={comment} />
        </View>
      </Example>
    ))}
  </CommentPage>
)

const styles = StyleSheet.create({ page: { padding: spacing.md } })
