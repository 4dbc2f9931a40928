import { useSessionUser } from '@/core/session'
import { shieldPresses } from '@/ui/pressShield'
import { recordVideo, type VideoChat } from './recordVideo'

/** A short video from the camera, for a conversation that has begun. */
export function useVideoRecording({ isLoading, ...chat }: VideoChat & { isLoading: boolean }) {
  const isKnown = useSessionUser((user) => user?._id !== undefined)
  return {
    recordVideo() {
      // Whether they have written to each other is still to be found out.
      if (!isKnown || (isLoading && !chat.conversationId)) return
      // A second tap would open a second camera.
      shieldPresses()
      recordVideo(chat)
    },
  }
}
