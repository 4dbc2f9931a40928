import type { useChatMessages } from '../useChatMessages'

type Chat = Pick<ReturnType<typeof useChatMessages>, 'sendMedia'>

/** A short video from the camera, for a conversation that has begun. */
export function useVideoRecording(_chat: Chat) {
  return { recordVideo() {} }
}
