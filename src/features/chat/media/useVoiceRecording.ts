import { useEffect } from 'react'
import { onSessionEnd } from '@/core/buses'
import { keptForSession } from '@/core/keptForSession'
import { useStoreValue } from '@/core/valueStore'
import { shieldPresses } from '@/ui/sheets/pressShield'
import type { useChatMessages } from '../talk/useChatMessages'
import { stopUnless, stopVoice } from './playVoice'
import { createVoiceRecorder } from './voiceRecorder'

type Chat = Pick<ReturnType<typeof useChatMessages>, 'sendMedia' | 'messages' | 'isSeen' | 'canReply'>

/** By partner: what was said is still there when they come back. */
const recorderFor = keptForSession(() => {
  const recorder = createVoiceRecorder()
  const off = onSessionEnd(() => {
    off()
    recorder.end()
  })
  return recorder
})

/** A clip that is recorded, and waits to be sent or thrown away. Also silences what the chat plays when it closes. */
export function useVoiceRecording(partnerId: string, { sendMedia, messages, isSeen, canReply }: Chat) {
  const recorder = recorderFor(partnerId)
  const { isRecording, clip } = useStoreValue(recorder.state)
  const isInView = isSeen && canReply
  const isInChat = clip !== null && messages.some(({ upload }) => upload?.file.uri === clip.file.uri)

  useEffect(() => {
    if (!isInView) return
    recorder.view(true)
    return () => recorder.view(false)
  }, [recorder, isInView])
  useEffect(() => {
    if (isInChat) recorder.letGo()
  }, [recorder, isInChat])
  // Clips of another chat may play in front of this one.
  useEffect(() => {
    if (isSeen) stopUnless(messages)
  }, [isSeen, messages])
  useEffect(() => () => stopVoice(), [])

  return {
    isRecording,
    pendingVoice: isInChat ? null : clip,
    startRecording: recorder.start,
    stopRecording: shielded(recorder.finish),
    cancelRecording: shielded(recorder.cancel),
    discardPendingVoice: shielded(recorder.discard),
    sendVoiceMessage: () => recorder.give((taken) => sendMedia('voice', [taken])),
  }
}

/** Another button appears in the place of the pressed one. */
const shielded = (press: () => unknown) => () => {
  shieldPresses()
  press()
}
