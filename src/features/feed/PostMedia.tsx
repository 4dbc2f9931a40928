import type { Post, PostVideo } from '@protocol/feed'
import { useMediaWidth } from './card/PostBox'
import { PostPictures } from './card/PostPictures'
import { PostVideoPlayer } from './video/PostVideoPlayer'
import { usePlaysInList } from './video/playingPost'

type PostMediaProps = { post: Pick<Post, 'images'> & Partial<Pick<Post, '_id' | 'videos'>>; isInFeed?: boolean }

/** What a post shows beside its words: a video, or else its first pictures. A press opens them. */
export function PostMedia({ post: { _id = '', videos, images }, isInFeed = false }: PostMediaProps) {
  const video = videos?.[0]
  if (video?.url) return <Video postId={_id} video={video} maxHeight={isInFeed ? 520 : 480} />
  const pictures = images?.flatMap((image) => (image?.url ? { url: image.url } : [])) ?? []
  return pictures.length > 0 ? <PostPictures pictures={pictures} most={isInFeed ? 3 : 2} /> : null
}

function Video({ postId, ...video }: { postId: string; video: PostVideo; maxHeight: number }) {
  return <PostVideoPlayer {...video} width={useMediaWidth()} active={usePlaysInList(postId)} />
}
