import { createValueStore } from '@/core/valueStore'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { roomVideo } from './roomVideo'

const MOST_ATTEMPTS = 2
const REST_MS = 1200

/** The site's number for what keeps the open video from playing. Null: it plays, or a new attempt is on its way. */
export const videoError = createValueStore<number | null>(null)

let attempts = 0
let callOff = () => {}

function forgetErrors(): void {
  callOff()
  attempts = 0
  videoError.set(null)
}

export function onPlayerError(code: number): void {
  callOff()
  if (attempts < MOST_ATTEMPTS) callOff = visit.after(REST_MS, roomVideo.reload)
  else videoError.set(code)
  attempts++
}

/** What somebody has chosen plays after the others. In place of one that can't be played it begins at once. */
export function chooseVideo(vid: string): void {
  if (videoError.get() === null) roomVideo.emitEnqueue(vid)
  else if (roomVideo.emitLoad(vid)) forgetErrors()
}

/** After something was added to the queue: it doesn't wait behind one that can't be played. */
export function passBroken(): void {
  if (videoError.get() !== null) roomVideo.emitNext()
}

/** The person's own attempt. */
export function retryVideo(): void {
  forgetErrors()
  roomVideo.reload()
}

useRoom.subscribe(({ video }, before) => {
  if (video?.vid !== before.video?.vid) forgetErrors()
})
