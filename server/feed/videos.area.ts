/*
 * Takes posts with one short video. A request is checked, counted against the author's limit for
 * the day and its files are saved; the answer comes at once, but the post is published only when
 * the server's clock has moved on three seconds. The author then hears whether it worked. The
 * limits lie in db.postVideos and are read anew for each request, so what the operator changes
 * there counts immediately.
 */
import { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { readVideo } from '../files/readVideo'
import { saveFile } from '../files/saveFile'
import { drawStill } from './drawStill'
import { publish } from './posts'
import { postRecord } from './records'
import { draftOf } from './rules'

declare module '../core/db' {
  interface Db {
    postVideos: {
      perDay: number
      seconds: number
      megabytes: number
      nextFails: boolean
      /** When people have sent theirs. */
      sent: Map<string, number[]>
    }
  }
}

const MEGABYTE = 1024 * 1024
const DAY_MS = 24 * 3_600_000
/** The true service makes smaller copies meanwhile. */
const PROCESSING_MS = 3000
/** Cameras end a little late. */
const GRACE_SECONDS = 0.5

/** Posts with a short video, which need a moment before they are there. */
export const area: Area = (service) => {
  const { clock, control, db, push, route, seed } = service
  seed('postVideos', () => ({ perDay: 3, seconds: 20, megabytes: 50, nextFails: false, sent: new Map() }))

  // Days are whole days since 1970 in UTC, not the last 24 hours: a video sent at 23:59 UTC no
  // longer counts at 00:01.
  const sentToday = (userId: string) => {
    const today = Math.floor(clock.now() / DAY_MS)
    return (db.postVideos.sent.get(userId) ?? []).filter((at) => Math.floor(at / DAY_MS) === today)
  }
  // The operator may lower the limit below what somebody has already sent. With 1 allowed and 3
  // sent, this gives 0 and not -2.
  const remainingFor = (userId: string) => Math.max(0, db.postVideos.perDay - sentToday(userId).length)

  route('GET /posts/video/eligibility', ({ user }) => {
    const remainingToday = remainingFor(user._id)
    const { seconds, megabytes } = db.postVideos
    return { allowed: remainingToday > 0, maxSeconds: seconds, maxBytes: megabytes * MEGABYTE, remainingToday }
  })

  /** Size and length, if this video may be posted. */
  function examine(content: Buffer) {
    const { seconds, megabytes } = db.postVideos
    // The size is checked before the file is read as a video, which spares the work for one that
    // is too large.
    if (content.length > megabytes * MEGABYTE) {
      refuse('FILE_TOO_LARGE', `The video is too large (max ${megabytes} MB).`, 413)
    }
    const facts = readVideo(content) ?? refuse('WRONG_FILE_TYPE', 'Only MP4 and MOV videos can be read here.')
    // With a limit of 20 seconds, 20.4 still pass and 20.6 do not.
    if (facts.seconds > seconds + GRACE_SECONDS) {
      refuse('VIDEO_TOO_LONG', `The video can be at most ${seconds} seconds long.`)
    }
    return facts
  }

  route('POST /posts/video', async ({ user, body, files: { video } }) => {
    // Level, text and privacy are checked first, so a refusal for those comes before anything
    // about the video.
    const draft = draftOf(service, user, body)
    if (!video) return refuse('NO_FILE', 'No video has arrived.')
    const { seconds, width, height } = examine(video.content)
    if (remainingFor(user._id) === 0) refuse('VIDEO_LIMIT', 'You have shared all your videos of today.', 403)
    // Counted after the checks, so a refused video costs nothing, and before the first await, so
    // two uploads at once cannot both take the last place. Times from earlier days drop out here.
    // A video that fails later stays counted.
    db.postVideos.sent.set(user._id, [...sentToday(user._id), clock.now()])

    const url = await saveFile(video, ['video'])
    const still = new SentFile(await drawStill(video.content, { width, height }), 'still.webp')
    const thumbnail = await saveFile(still, ['image'])
    const metadata = { aspectRatio: width / height, width, height, duration: seconds, thumbnail }
    const post = { ...draft, videos: [{ url, metadata }] }

    // Read and cleared right away, so that the failure hits this video and not also one sent
    // during the wait.
    const fails = db.postVideos.nextFails
    db.postVideos.nextFails = false
    // The post gets the time at which it appears, not that of the upload, and so it comes above
    // posts made during the wait. If it fails, nothing is stored and only the author hears.
    clock.at(clock.now() + PROCESSING_MS, () => {
      if (!fails) publish(service, { ...post, at: clock.now() })
      push.toUser(user._id, 'post_video_status', { status: fails ? 'failed' : 'ready' })
    })
    // The author gets the record although the post is not in db.posts yet.
    return { post: postRecord(db, post, user._id, clock.now()) }
  })

  control.add({
    area: 'Posts',
    label: 'Limits for videos',
    fields: () => {
      const { perDay, seconds, megabytes } = db.postVideos
      return { perDay, seconds, megabytes }
    },
    // Replaces only the limits handed over; `sent` and `nextFails` stay as they are.
    run: (limits) => Object.assign(db.postVideos, limits),
  })
  control.add({
    area: 'Posts',
    label: 'The next video fails',
    run: () => {
      db.postVideos.nextFails = true
    },
  })
}
