import type { Post, PostPrivacy, VideoEligibility } from '@protocol/feed'
import { call } from '@/core/calls/call'
import { type UploadOptions, upload } from '@/core/calls/upload'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { toPosts } from './postList'

export const getFeed = (page = 1, limit = 20) => call('GET /posts/feed', { page, limit })

/** `media`: photos. */
export const createPost = (content: string, privacy: PostPrivacy, media: readonly PickedFile[] = []) =>
  media.length > 0
    ? upload('POST /posts', {}, { content, privacy, media: media.map(named) }, { timeoutMs: 120_000 })
    : call('POST /posts', {}, { content, privacy })

/** Some phones give a photo no name. */
const named = (photo: PickedFile, i: number): PickedFile => ({
  ...photo,
  name: photo.name || `image_${Date.now()}_${i}.jpg`,
})

export const getVideoEligibility = async (): Promise<VideoEligibility> =>
  (await call('GET /posts/video/eligibility')) ?? { allowed: false }

/** Ends with the upload; the video is in the feed later. */
export const createVideoPost = (
  content: string,
  privacy: PostPrivacy,
  video: PickedFile,
  options: Pick<UploadOptions, 'onProgress' | 'signal'>,
) => {
  const named = { ...video, name: video.name || `video_${Date.now()}.mp4` }
  return upload('POST /posts/video', {}, { content, privacy, video: named }, { timeoutMs: 300_000, ...options })
}

export const getUserPosts = async (userId: string, page = 1, limit = 10): Promise<Post[]> =>
  toPosts((await call('GET /posts/user/:userId', { userId, page, limit }))?.posts)

/** The tag without its "#". */
export const getPostsByHashtag = async (tag: string, page = 1, limit = 10): Promise<Post[]> =>
  toPosts((await call('GET /posts/hashtag/:tag', { tag, page, limit }))?.posts)

export const likePost = (id: string) => call('POST /posts/:id/like', { id })

export const unlikePost = (id: string) => call('DELETE /posts/:id/like', { id })

/** Counts one share. */
export const sharePost = (id: string) => call('POST /posts/:id/share', { id })

/** `privacy`: the post's own, or an edit would show it to others than before. */
export const updatePost = (id: string, content: string, privacy: PostPrivacy) =>
  call('PUT /posts/:id', { id }, { content, privacy })

export const deletePost = (id: string) => call('DELETE /posts/:id', { id })
