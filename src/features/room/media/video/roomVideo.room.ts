import { type VideoQueueMessage, type VideoSnapshot, YTState } from '@protocol/roomMedia'
import { onRoomResync } from '@/features/visit/line/onRoomResync'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { pagesHaltEachOther } from '@/platform/sound/pagesHaltEachOther'
import { areFilmsSilent } from '@/ui/pictures/filmSound'
import { roomVideo } from './roomVideo'
import { noteServerTime } from './videoClock'
import { followRoom, resumeSoon } from './videoPlayer'
import { isVideoController, maskQueue, readQueue } from './videoState'
import { readVideo } from './videoSync'

addRoomEvents({
  'voice:room_state'({ currentVideo, videoQueue }) {
    // None says nothing: it may have begun a moment ago.
    if (readVideo(currentVideo)) hear(currentVideo ?? {}, false)
    if (videoQueue !== undefined) hearQueue(videoQueue ?? {})
  },
  'video:updated': (data) => hear(data, isOwn(data)),
  'video:queue_updated': hearQueue,
})

/** Whoever was away may have missed anything, the end included, and their player may have stood still. */
onRoomResync(() => {
  if (!useRoom.getState().video) return
  followRoom()
  roomVideo.askAnew()
})

// On phones a microphone that opens may halt the own player, as may a game.
useRoom.subscribe(({ mic, isGameShown }, before) => {
  const hasOpened = mic.track === 'live' && before.mic.track !== 'live'
  if (hasOpened || (before.isGameShown && !isGameShown)) resumeSoon()
})
// So may a site, while the room is a bubble.
useRoomVisit.subscribe(({ isMinimized }, before) => {
  if (before.isMinimized && !isMinimized) resumeSoon()
})

// The film of any gift or vehicle would end it, also of one in a chat or over a profile.
useRoom.subscribe(({ video }) => areFilmsSilent.set(pagesHaltEachOther && video?.playStatus === YTState.PLAYING))

/** What somebody does for all, their own player has done already. */
const isOwn = ({ fromUid }: VideoSnapshot): boolean => {
  const room = useRoom.getState()
  return isVideoController(room) && fromUid === room.me.id
}

function hear(data: VideoSnapshot, isEcho: boolean): void {
  noteServerTime(data.serverTs)
  const video = readVideo(data)
  useRoom.setState({ video })
  // In the event's own turn: widgets hear of it late, and in hidden tabs never.
  if (!isEcho || !video) followRoom()
}

function hearQueue({ queue, pending }: VideoQueueMessage): void {
  useRoom.setState(({ hidden }) => ({
    videoQueue: maskQueue(readQueue(queue), hidden),
    videoPending: maskQueue(readQueue(pending), hidden),
  }))
}
