import type { VoiceFrame } from '../art/sounds/murmur'
import type { Participant } from './participant'

const FRAME_MS = 20
/** Samples of one frame, the unit of the time that goes with each. */
const FRAME_TICKS = 960

/** Which frame of a voice comes at this place. */
export type VoiceSource = (at: number) => VoiceFrame | undefined

/** Lets a simulated person talk now and then. */
export function startTalking(person: Participant, source: VoiceSource) {
  const track = person.openMicrophone()
  const start = performance.now()
  /** Counts what was sent; the time runs on through pauses. */
  let sequenceNumber = 0
  let at = 0
  let until = 0
  let timer: NodeJS.Timeout | undefined

  function send() {
    const now = Math.floor((performance.now() - start) / FRAME_MS)
    // After a pause, or when the machine was busy for long, there is nothing to catch up with.
    const isFirst = at < now - 10
    if (isFirst) at = now
    for (; at <= now; at++) {
      const frame = source(at)
      if (!frame) continue
      track.loudest = Math.min(track.loudest, frame.level)
      const times = { sequenceNumber: sequenceNumber++ & 0xffff, timestamp: (at * FRAME_TICKS) >>> 0, marker: isFirst }
      person.deliver(track, times, frame.packet)
    }
    if (performance.now() >= until || !person.isInRoom) stop()
  }

  function stop() {
    clearInterval(timer)
    timer = undefined
  }

  return {
    person,
    isTalking: () => timer !== undefined,
    talk(ms: number) {
      until = performance.now() + ms
      timer ??= setInterval(send, FRAME_MS)
    },
    stop,
  }
}

export type Talker = ReturnType<typeof startTalking>
