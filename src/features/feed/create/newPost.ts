import type { PostPrivacy } from '@protocol/feed'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { whileSignedIn } from '@/core/whileSignedIn'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { Photos } from '@/ui/forms/useAddPhotos'
import { isAbandoned, isSilent } from '@/ui/sheets/failureText'
import { createPost, createVideoPost } from '../postsApi'
import { tellNotSent, tellSent } from './outcome'

export const MAX_LENGTH = 2000
export const MAX_PHOTOS = 10

type NewPost = {
  text: string
  privacy: PostPrivacy
  photos: Photos
  /** In place of photos. */
  video: PickedFile | null
  /** "picking": photos or a video are still being prepared. */
  state: 'written' | 'picking' | 'sending' | 'sent'
  /** How much of a video has gone out. */
  percent: number
}

const empty: NewPost = { text: '', privacy: 'public', photos: [], video: null, state: 'written', percent: 0 }

/** The post that is being written: there again when people come back to it, until it is sent or their session ends. */
export const useNewPost = create<NewPost>(() => empty)

export const changeNewPost = (change: Partial<Pick<NewPost, 'text' | 'privacy'>>): void => useNewPost.setState(change)

let upload = new AbortController()

/** The page has gone, and with it what it showed as sent. A video’s upload stops; what was written stays. */
export function leaveNewPost(): void {
  if (useNewPost.getState().state === 'sent') dropNewPost()
  else cancelUpload()
}

export function dropNewPost(): void {
  dropFiles()
  useNewPost.setState(empty)
}
onSessionEnd(dropNewPost)

function dropFiles(): void {
  const { photos, video } = useNewPost.getState()
  useNewPost.setState({ photos: [], video: null })
  free(video ? [video] : photos)
}

const free = (files: Photos) => {
  for (const { uri } of files) ownFiles.release(uri)
}

/** Until photos or a video are ready, the post waits for them. */
export function setPicking(isPicking: boolean): void {
  const [before, after] = isPicking ? (['written', 'picking'] as const) : (['picking', 'written'] as const)
  if (useNewPost.getState().state === before) useNewPost.setState({ state: after })
}

export const changePhotos = (change: (photos: Photos) => Photos): void =>
  useNewPost.setState(({ photos }) => ({ photos: change(photos) }))

export const addVideo = (video: PickedFile): void => useNewPost.setState({ video })

export function removeVideo(): void {
  const { video } = useNewPost.getState()
  useNewPost.setState({ video: null })
  if (video) free([video])
}

export const isOnItsWay = ({ state }: NewPost): boolean => state === 'sending' || state === 'sent'

export const isEmpty = ({ text, photos, video }: NewPost): boolean => !text.trim() && photos.length === 0 && !video

/** Only when words came back before others. */
export const isTooLong = ({ text }: NewPost): boolean => text.trim().length > MAX_LENGTH

const hasSameFiles = (one: NewPost, other: NewPost): boolean => one.photos === other.photos && one.video === other.video

/** What was sent. */
const isSame = (one: NewPost, other: NewPost): boolean =>
  one.text.trim() === other.text.trim() && hasSameFiles(one, other)

/** Stands before whatever has taken its place. */
function putBack(words: string): void {
  const { text } = useNewPost.getState()
  if (!text.includes(words)) changeNewPost({ text: [words, text].filter(Boolean).join('\n') })
}

/**
 * True once it is sent. It still stands there, for a page that is about to go: all others drop it. False too when the
 * next one has been begun in its place: that stays.
 */
export async function sendNewPost(): Promise<boolean> {
  const post = useNewPost.getState()
  if (post.state !== 'written' || isEmpty(post)) return false
  useNewPost.setState({ state: 'sending', percent: 0 })
  try {
    const answer = await whileSignedIn(() => send(post))
    const now = useNewPost.getState()
    const isOver = isSame(post, now)
    useNewPost.setState({ state: isOver ? 'sent' : 'written' })
    // The next one has been written around them, and would show them again.
    if (!isOver && hasSameFiles(post, now)) dropFiles()
    tellSent({ isVideo: post.video !== null, isWaiting: answer?.post?.approvalStatus === 'pending' })
    return isOver
  } catch (error) {
    // By now another person may be writing.
    if (isAbandoned(error)) return false
    useNewPost.setState({ state: 'written' })
    // Its author has called it back, and may have mended it already.
    if (isSilent(error)) return false
    // They may be writing the next one. Phones drop a text that comes between two keys: it waits until they have read.
    await whileSignedIn(() => tellNotSent(error)).then(
      () => putBack(post.text.trim()),
      () => {},
    )
    return false
  }
}

const send = ({ text, privacy, photos, video }: NewPost) =>
  video ? sendVideo(text.trim(), privacy, video) : createPost(text.trim(), privacy, photos)

function sendVideo(content: string, privacy: PostPrivacy, video: PickedFile) {
  upload = new AbortController()
  const onProgress = (share: number) => useNewPost.setState({ percent: Math.round(100 * share) })
  return createVideoPost(content, privacy, video, { onProgress, signal: upload.signal })
}

/** Once all of a video has gone out, it can't be called back any more: it would be published all the same. */
export const canCancel = ({ video, percent }: NewPost): boolean => video !== null && percent < 100

/** What was written and picked stays. */
export function cancelUpload(): void {
  if (canCancel(useNewPost.getState())) upload.abort()
}
