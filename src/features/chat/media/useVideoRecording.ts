import { useSessionUser } from '@/core/session'
import { shieldPresses } from '@/ui/pressShield'
import { recordVideo, type VideoChat } from './recordVideo'

/** A short video from the camera, for a conversation that has begun. */
export function useVideoRecording(chat: VideoChat) {
  const isKnown = useSessionUser((user) => user?._id !== undefined)
  return {
    recordVideo() {
      if (!isKnown) return
      // A second tap would open a second camera.
      shieldPresses()
      recordVideo(chat)
    },
  }
}
