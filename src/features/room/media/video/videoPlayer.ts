import { YTState } from '@protocol/roomMedia'
import { createValueStore } from '@/core/valueStore'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { audioDevice } from '@/platform/voice/audioDevice'
import { recoverIosRoomAudioAfterInAppMedia } from '@/platform/voice/interruptions'
import { videoNow } from './videoClock'
import { isVideoController } from './videoState'
import { isApart, type OpenVideo, type PlayerStep, secondAt, stepsTo } from './videoSync'
import type { VideoPlayer } from './YoutubePlayerView'

/** Second of the video as the own player has it. It moves all the time: for labels and bars alone. */
export const videoPosition = createValueStore(0)

const resting = { playing: false, duration: 0 }
/** What the own player does. `duration` in seconds, 0 until it is known. */
export const videoPlayback = createValueStore(resting)

/** By then the phone has its new kind of sound. */
const RECOVER_MS = 600
/** A browser that lets nothing sound before a touch turns every start down. */
const MOST_STARTS = 5
const CALM_AFTER_MS = 10_000
/** While it plays, a player says twice a second where it is. In the pocket, phones put it to sleep without a word. */
const SILENT_MS = 2000

/** Rooms count on when a video has ended and nobody takes the next one. */
function withinLength(second: number): number {
  const { duration } = videoPlayback.get()
  return duration > 0 ? Math.min(duration, second) : second
}

const showSecond = (second: number) => videoPosition.set(withinLength(second))

/** There while its page takes commands. */
let player: VideoPlayer | null = null
let loadedVid = ''
/** What it should do by now. */
let wanted: number | undefined
let startsLeft = 0
/** A video has been loaded, and nobody knows yet how long that took. */
let isArriving = false
let stopChecking = () => {}
/** When the player last said where it is. */
let toldAt = Number.NEGATIVE_INFINITY

/** The player's page is ready, or gone. The room's video may have moved on meanwhile. */
export function setVideoPlayer(next: VideoPlayer | null): void {
  player = next
  toldAt = Number.NEGATIVE_INFINITY
  forgetVideo()
  videoPlayback.set(resting)
  followRoom()
}

/** The next `followRoom` loads the video, whatever the player has. */
export function forgetVideo(): void {
  loadedVid = ''
}

/** Brings the player in line with the room's video. Without a player that waits until there is one. */
export function followRoom(): void {
  const { video } = useRoom.getState()
  if (!video) {
    forgetVideo()
    return
  }
  // The film would sound in a recording, too, and behind the notice that the room has closed.
  if (audioDevice.isTaken() || visit.signal.aborted) {
    wanted = YTState.PAUSED
    player?.pause()
    return
  }
  wanted = video.playStatus
  const now = videoNow()
  const isNew = loadedVid !== video.vid
  const steps = player ? stepsTo(video, { vid: loadedVid, second: videoPosition.get() }, now) : []
  if (!player || steps.some(([name]) => name === 'load' || name === 'seekTo')) showSecond(secondAt(video, now))
  if (!player) return
  if (isNew) {
    loadedVid = video.vid
    isArriving = true
    startsLeft = MOST_STARTS
    videoPlayback.set(resting)
  }
  for (const step of steps) carryOut(player, video, step)
}

function carryOut(player: VideoPlayer, { vid }: OpenVideo, [name, second = 0]: PlayerStep): void {
  if (name === 'load') player.load(vid, second)
  else if (name === 'seekTo') player.seekTo(second)
  else player[name]()
}

/** After something that may have halted the own player. One that plays isn't moved. */
export const resumeSoon = (): void => void visit.after(RECOVER_MS, () => videoPlayback.get().playing || followRoom())

/** Whether `videoPosition` is where the player is now. */
export const isPlayerHeard = (): boolean => performance.now() - toldAt < SILENT_MS

/** Where the room's video is for this person. A silent player has no say: the room may have gone on without it. */
export function presentSecond(): number {
  const { video } = useRoom.getState()
  return isPlayerHeard() || !video ? videoPosition.get() : withinLength(secondAt(video, videoNow()))
}

/** By the person's own hand: also by a second, and whatever the room does. */
export function seekOwnPlayer(second: number): void {
  isArriving = false
  player?.seekTo(second)
  videoPosition.set(second)
}

export const stopOwnPlayer = (): void => player?.stop()

export function onPlayerSeconds(second: number): void {
  showSecond(second)
  toldAt = performance.now()
  const { video } = useRoom.getState()
  if (!isArriving || !video || !player) return
  // Once: on a slow line each further jump would be late again.
  isArriving = false
  if (isApart(second, secondAt(video, videoNow()))) followRoom()
  stopChecking()
  stopChecking = visit.after(CALM_AFTER_MS, checkOnce)
}

/** A room that is just coming up hears late where the video is, and plays it late. Whoever controls it leads. */
function checkOnce(): void {
  if (!isVideoController(useRoom.getState())) emitSocketEvent('video:resync', { roomId: currentRoomId() })
}

export function onPlayerDuration(duration: number): void {
  videoPlayback.set((playback) => ({ ...playback, duration }))
  showSecond(videoPosition.get())
}

/** For the room's part, which hears of it once the player is right. */
export function keepPlayerInLine(state: number): void {
  const playing = state === YTState.PLAYING
  videoPlayback.set((playback) => (playback.playing === playing ? playback : { ...playback, playing }))
  if (playing) {
    setTimeout(recoverIosRoomAudioAfterInAppMedia, RECOVER_MS)
    startsLeft = MOST_STARTS
    // Told to pause right after a load, it may start all the same.
    if (wanted === YTState.PAUSED) player?.pause()
  }
  const isWaiting = state === YTState.CUED || state === YTState.UNSTARTED
  if (isWaiting && wanted === YTState.PLAYING && startsLeft > 0) {
    startsLeft--
    player?.play()
  }
}

audioDevice.onTaken(followRoom)

visit.onStart(() => {
  wanted = undefined
  videoPosition.set(0)
  visit.signal.addEventListener('abort', followRoom)
})
