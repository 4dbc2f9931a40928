import { useEffect, useEffectEvent } from 'react'
import { logger } from '@/core/faults/logger'
import { useSessionUser } from '@/core/session'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { recordVideo, sendLostVideo, type VideoChat } from './recordVideo'

/** A short video from the camera, for a conversation that has begun. */
export function useVideoRecording({ isLoading, ...chat }: VideoChat & { isLoading: boolean }) {
  const isKnown = useSessionUser((user) => user?._id !== undefined)
  const sendLost = useEffectEvent(() => void sendLostVideo(chat).catch(logger.error))
  useEffect(() => {
    if (chat.conversationId) sendLost()
  }, [chat.conversationId])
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
