import type { VoiceSound } from './voiceSound.types'

export const voiceSound: VoiceSound = {
  prepare: () => {},
  play: (track) => {
    track.attach()
  },
  stop: (track) => {
    for (const element of track.detach()) element.remove()
  },
  unlock(room) {
    if (room.canPlaybackAudio) return
    const start = () => room.startAudio().catch(() => {})
    document.addEventListener('click', start, { once: true, capture: true })
  },
}
