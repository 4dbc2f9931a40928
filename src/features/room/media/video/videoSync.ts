import { type VideoSnapshot, YTState } from '@protocol/roomMedia'
import { hasVideo } from '@protocol/rules/videoControl'
import { isRecord, textIn } from '@/core/records'

/** The video that is open in the room, with nothing in it that can't be built on. */
export type OpenVideo = VideoSnapshot & { vid: string }

/** Players that differ by less stay as they are: every jump is seen. */
const MOST_APART = 1.5
/** Players go to whole seconds, and take a moment to get there. */
const HEAD_START = 0.5

const numberIn = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined

/** Null when no video is open. */
export function readVideo(data: unknown): OpenVideo | null {
  const vid = textIn(data, 'vid')
  if (!isRecord(data) || !vid || !hasVideo(data)) return null
  return {
    vid,
    playStatus: numberIn(data.playStatus),
    second: numberIn(data.second),
    serverTs: numberIn(data.serverTs) || undefined,
    openedBy: textIn(data, 'openedBy'),
    fromUid: textIn(data, 'fromUid'),
  }
}

/** Where the video stands by now. */
export function secondAt({ playStatus, second = 0, serverTs }: OpenVideo, now: number): number {
  const isRunning = playStatus === YTState.PLAYING && serverTs !== undefined
  return isRunning ? second + Math.max(0, now - serverTs) / 1000 : second
}

export type PlayerStep = ['load' | 'seekTo', second: number] | ['play'] | ['pause']

/** What brings a player in line with the room. */
export function stepsTo(video: OpenVideo, player: { vid: string; second: number }, now: number): PlayerStep[] {
  const target = secondAt(video, now)
  const isRunning = video.playStatus === YTState.PLAYING
  const aim = isRunning ? target + HEAD_START : target
  const steps: PlayerStep[] = []
  if (player.vid !== video.vid) steps.push(['load', aim])
  else if (video.second !== undefined && isApart(player.second, target)) steps.push(['seekTo', aim])
  if (isRunning) steps.push(['play'])
  if (video.playStatus === YTState.PAUSED) steps.push(['pause'])
  return steps
}

export const isApart = (second: number, target: number): boolean => Math.abs(second - target) > MOST_APART

const MOST_SAMPLES = 12

/** How late the server's clock is by each message. Each says too little by the time it was on its way. */
export const addSample = (samples: readonly number[], sample: number): readonly number[] =>
  [...samples, sample].slice(-MOST_SAMPLES)

/** The message that came fastest is the nearest to the truth. */
export const offsetOf = (samples: readonly number[]): number => (samples.length > 0 ? Math.max(...samples) : 0)
