import { mixingDesk } from '../music/mixingDesk'
import type { VoiceSound } from './voiceSound.types'

export const voiceSound: VoiceSound = {
  prepare: () => {},
  play: (track) => {
    track.attach()
  },
  stop: (track) => {
    for (const element of track.detach()) element.remove()
  },
  async mixSongs(track) {
    if (!mixingDesk.isOpen() || track.getProcessor()) return
    // It takes no mixer without one. Which one it is doesn't matter: the desk has its own.
    await track.setAudioContext(mixingDesk.open().context)
    await track.setProcessor(mixingDesk.createMixer())
  },
  unlock(room) {
    if (room.canPlaybackAudio) return
    const start = () => room.startAudio().catch(() => {})
    document.addEventListener('click', start, { once: true, capture: true })
  },
}
