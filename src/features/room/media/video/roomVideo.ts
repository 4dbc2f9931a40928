import { YTState } from '@protocol/roomMedia'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { videoNow } from './videoClock'
import {
  followRoom,
  forgetVideo,
  isPlayerHeard,
  keepPlayerInLine,
  presentSecond,
  seekOwnPlayer,
  stopOwnPlayer,
  videoPosition,
} from './videoPlayer'
import { isVideoController } from './videoState'
import type { OpenVideo } from './videoSync'
import { youtubeThumbnail } from './youtubeId'

const PROGRESS_EVERY_MS = 10_000
const HOST_WAITS_MS = 2000

/** For who controls the video. Everybody else's presses do nothing; without a connection it is said. */
const mayControl = (): boolean => isVideoController(useRoom.getState()) && isOnline()

/** What the room will hear in a moment holds here at once: the own player follows, also one that isn't ready yet. */
function changeVideo(change: Partial<OpenVideo>): void {
  const { video } = useRoom.getState()
  if (video) useRoom.setState({ video: { ...video, serverTs: videoNow(), ...change } })
}

function setRunning(event: 'video:play' | 'video:pause', playStatus: number): boolean {
  if (!mayControl()) return false
  const second = presentSecond()
  changeVideo({ playStatus, second })
  followRoom()
  return emitSocketEvent(event, { roomId: currentRoomId(), second: Math.floor(second) })
}

const link = (vid: string) => ({ roomId: currentRoomId(), vid, cover: youtubeThumbnail(vid) })

/** What people do to the room's video. Each answers whether it went out: if not, nothing may seem done. */
export const roomVideo = {
  emitPlay(): boolean {
    if (useRoom.getState().video?.playStatus !== YTState.PLAYING) return setRunning('video:play', YTState.PLAYING)
    // Only the own player stands still. Nobody else is called back to where it is.
    followRoom()
    return true
  },
  emitPause: () => setRunning('video:pause', YTState.PAUSED),
  emitSeek(seconds: number): boolean {
    if (!mayControl()) return false
    seekOwnPlayer(seconds)
    changeVideo({ second: seconds })
    return emitSocketEvent('video:seek', { roomId: currentRoomId(), second: Math.floor(seconds) })
  },
  emitStop(): boolean {
    if (!mayControl()) return false
    stopOwnPlayer()
    useRoom.setState({ video: null })
    followRoom()
    return emitSocketEvent('video:stop', { roomId: currentRoomId() })
  },

  /** In place of the one that is open. */
  emitLoad(vid: string): boolean {
    if (!mayControl()) return false
    const { me } = useRoom.getState()
    const start = { playStatus: YTState.PLAYING, second: 0, serverTs: videoNow() }
    useRoom.setState({ video: { vid, ...start, openedBy: me.id } })
    roomVideo.reload()
    return emitSocketEvent('video:load', { ...link(vid), second: 0 })
  },
  emitNext: () => mayControl() && emitSocketEvent('video:next', { roomId: currentRoomId() }),
  /** Opens it when none is open. */
  emitEnqueue: (vid: string) => mayControl() && emitSocketEvent('video:enqueue', link(vid)),
  emitDequeue: (id: string) => mayControl() && emitSocketEvent('video:dequeue', { roomId: currentRoomId(), id }),
  emitRecommendRespond: (id: string, accept: boolean) =>
    mayControl() && emitSocketEvent('video:recommend_respond', { roomId: currentRoomId(), id, accept }),
  /** For everybody. */
  emitRecommend: (vid: string) => isOnline() && emitSocketEvent('video:recommend', link(vid)),

  /** For everybody: to the second where the room is. */
  resync(): boolean {
    if (!isOnline()) return false
    followRoom()
    return roomVideo.askAnew()
  },
  askAnew: () => emitSocketEvent('video:resync', { roomId: currentRoomId() }),

  /** After an error: as if the player had nothing yet. */
  reload(): void {
    forgetVideo()
    followRoom()
  },
}

let stopProgress = () => {}
let hasEnded = false

/** What the own player reports, in `YTState`. */
export function onPlayerStateChange(state: number): void {
  keepPlayerInLine(state)
  hasEnded = state === YTState.ENDED
  if (hasEnded) goOn()
  stopProgress()
  if (state === YTState.PLAYING) reportProgress()
}

/** Whoever opened the video takes the next one. The host steps in when nothing came of that: two would skip one. */
function goOn(): void {
  const { video, me } = useRoom.getState()
  if (!video || !isVideoController(useRoom.getState())) return
  const next = () => emitSocketEvent('video:next', { roomId: currentRoomId() })
  if (video.openedBy === me.id) next()
  else visit.after(HOST_WAITS_MS, () => hasEnded && useRoom.getState().video?.vid === video.vid && next())
}

/** Whoever comes later starts from there. */
function reportProgress(): void {
  stopProgress = visit.after(PROGRESS_EVERY_MS, () => {
    if (isVideoController(useRoom.getState()) && isPlayerHeard()) {
      emitSocketEvent('video:progress', { roomId: currentRoomId(), second: videoPosition.get() })
    }
    reportProgress()
  })
}
