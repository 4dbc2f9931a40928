import { useState } from 'react'
import type { OwnFile } from '../messageList'
import type { useChatMessages } from '../useChatMessages'

export type VoiceClip = { file: OwnFile /** Whole seconds. */; duration: number }

type Chat = Pick<ReturnType<typeof useChatMessages>, 'sendMedia' | 'isSeen'>

/** A clip that is recorded, and waits to be sent or thrown away. */
export function useVoiceRecording(_chat: Chat) {
  const [pendingVoice] = useState<VoiceClip | null>(null)
  return {
    isRecording: false,
    pendingVoice,
    startRecording() {},
    stopRecording() {},
    cancelRecording() {},
    discardPendingVoice() {},
    sendVoiceMessage(_caption: string) {},
  }
}
