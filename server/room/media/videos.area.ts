/*
 * Answers what people in a room ask of its shared video and of the two lists behind it. Each
 * request passes onVideo, which finds the room with the user inside; those that steer the video or
 * decide on the lists also pass onControl. Handlers then change the room's one stored record and
 * tell the room. The server keeps a second and the time it was true, so the position between
 * changes is calculated, not stored.
 */
import type { SessionUser } from '@protocol/auth'
import type { ClientEventName, ClientEvents } from '@protocol/events'
import { YTState } from '@protocol/roomMedia'
import { controlsVideo } from '@protocol/rules/videoControl'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { findInside, type Room } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { sampleVideos } from './sampleVideos'
import {
  changeVideo,
  enqueue,
  exactSecond,
  newWaiting,
  openVideo,
  passOn,
  playNext,
  queueOf,
  readVid,
  roleIn,
  snapshotOf,
  tellQueue,
  videosOf,
} from './videos'

/** So long after a change, reports may still be about the time before it. */
const SETTLED_MS = 2000

type VideoEvent = Extract<ClientEventName, `video:${string}`>

/** A video that everybody in a room watches at the same second. */
export const area: Area = (service) => {
  const { db, onEvent, push, seed } = service
  seed('videos', sampleVideos)

  // Ties the data that a handler gets to the name of its event.
  type CarryOut<Name extends VideoEvent> = (room: Room, data: ClientEvents[Name]['data'], user: SessionUser) => void
  const onVideo = <Name extends VideoEvent>(event: Name, carryOut: CarryOut<Name>) =>
    onEvent<VideoEvent>(event, (user, data) =>
      carryOut(findInside(db, data.roomId, user), data as ClientEvents[Name]['data'], user),
    )
  /** For whoever opened the video, and the room's owners. */
  const onControl = <Name extends VideoEvent>(event: Name, carryOut: CarryOut<Name>) =>
    onVideo(event, (room, data, user) => {
      const { open } = videosOf(db, room)
      if (!controlsVideo(open, user._id, roleIn(db, room, user))) {
        refuse('ERROR_PERMISSION', 'Somebody else controls the video.', 403)
      }
      carryOut(room, data, user)
    })

  /** Play, pause and seek. */
  const move = (playStatus?: number) => (room: Room, data: { second: number }, user: SessionUser) => {
    const { open } = videosOf(db, room)
    if (!open) return refuse('NO_VIDEO', 'No video is open.')
    const told = readSecond(data.second)
    // Play and pause keep the server's position if the app's is close: told 30 while it stands at
    // 30.4, it stays 30.4; at 31.6 it becomes 30. A seek takes the number as it is, since a short
    // jump is meant.
    const second = playStatus === undefined ? told : exactSecond(open, told)
    const change = { playStatus: playStatus ?? open.playStatus, second, at: Date.now(), fromUid: user._id }
    changeVideo(service, room, { ...open, ...change })
  }
  onControl('video:play', move(YTState.PLAYING))
  onControl('video:pause', move(YTState.PAUSED))
  onControl('video:seek', move())

  onControl('video:load', (room, { vid, second }, { _id }) =>
    openVideo(service, room, readVid(vid), _id, readSecond(second)),
  )
  onControl('video:stop', (room) => changeVideo(service, room, null))
  onControl('video:next', (room, _data, { _id }) => playNext(service, room, _id))
  onControl('video:enqueue', (room, { vid }, { _id }) => enqueue(service, room, newWaiting(vid, _id)))
  onControl('video:dequeue', (room, { id }) => {
    const videos = videosOf(db, room)
    // An unknown id removes nothing, and the room still gets the list.
    videos.queue = videos.queue.filter((item) => item.id !== id)
    tellQueue(service, room)
  })

  onVideo('video:recommend', (room, { vid }, { _id }) => {
    videosOf(db, room).pending.push(newWaiting(vid, _id))
    tellQueue(service, room)
  })
  onControl('video:recommend_respond', (room, { id, accept }, { _id }) => {
    const videos = videosOf(db, room)
    // Of two controllers who answer the same suggestion, the second is refused here, so it can't
    // be queued twice.
    const item = videos.pending.find((waiting) => waiting.id === id) ?? refuse('NOT_FOUND', 'This one is gone.', 404)
    videos.pending = videos.pending.filter((waiting) => waiting !== item)
    tellQueue(service, room)
    // Whoever accepts becomes the owner, while `by` still names the one who suggested it. Anything
    // but true just drops it.
    if (accept === true) enqueue(service, room, { ...item, owner: _id })
  })

  // Nobody else hears of these two.
  onVideo('video:resync', (room, _data, { _id }) => {
    // With an empty sender, the asker's own player follows too, even if the last change came from
    // it.
    push.toUser(_id, 'video:updated', { ...snapshotOf(videosOf(db, room).open), fromUid: '' })
    push.toUser(_id, 'video:queue_updated', queueOf(db, room))
  })
  onControl('video:progress', (room, data) => {
    const { open } = videosOf(db, room)
    const now = Date.now()
    // `at` is renewed below, so after an accepted report the next one counts no sooner than 2000
    // ms later.
    if (!open || open.playStatus !== YTState.PLAYING || now - open.at < SETTLED_MS) return
    // Corrects the stored position in place without telling the room, so no player jumps because
    // of a report.
    Object.assign(open, { second: readSecond(data.second), at: now })
  })

  onRoomNews(service, ({ room, event }) => {
    if (event === 'room:closed') db.videos.delete(room._id)
    // Whoever left may have been the one who opened the video.
    if (event === 'room:user_left') passOn(service, room)
  })
}

/**
 * Apps can send anything here: strings, NaN, infinite and negative numbers are refused, 0 is a
 * valid start.
 */
const readSecond = (second: unknown): number =>
  typeof second === 'number' && Number.isFinite(second) && second >= 0
    ? second
    : refuse('VALIDATION_ERROR', 'This is no second of a video.')
