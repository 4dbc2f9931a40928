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
  setVolume(track, volume) {
    track.setVolume(volume)
    for (const element of track.attachedElements) {
      // An iPhone's browsers are as loud as the phone: there, 0 changes nothing.
      const hush = () => {
        element.muted = true
      }
      // For whoever comes back to the tab, LiveKit makes all voices sound again.
      element.onvolumechange = volume === 0 ? hush : null
      if (volume === 0) hush()
      // Safari may halt what sounds again without a press. This starts it, or has it wait for the next one.
      else if (element.muted) track.attach(element)
    }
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
