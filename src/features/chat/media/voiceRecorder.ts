import { createValueStore } from '@/core/valueStore'
import { askForMicrophone } from '@/platform/sound/askForMicrophone'
import { recordSound } from '@/platform/sound/recordSound'
import type { StopRecording } from '@/platform/sound/recordSound.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { OwnFile } from '../talk/messageList'
import { stopVoice } from './playVoice'
import { microphoneReason, tellNotOpened, tellNotStopped, tellTooShort } from './recordingNotices'

export type VoiceClip = { file: OwnFile /** Whole seconds. */; duration: number }

const MAX_MS = 300_000
/** The phone's question covers the page. By then it is back, or they have gone elsewhere. */
const BACK_WITHIN_MS = 1000

/** Of the recording that runs. On its own, so that each second redraws its bar alone. */
export const recordedSeconds = createValueStore(0)

/** Records one clip after the other for a chat. The microphone is open only while somebody looks at it. */
export function createVoiceRecorder() {
  const state = createValueStore<{ isRecording: boolean; clip: VoiceClip | null }>({ isRecording: false, clip: null })
  let stopRecording: StopRecording | null = null
  let given: VoiceClip | null = null
  let isOpening = false
  let isInView = false
  let isOver = false
  let comeBack = () => {}

  function waitForView(): Promise<unknown> | undefined {
    if (isInView) return
    return new Promise<void>((resolve) => {
      comeBack = resolve
      setTimeout(resolve, BACK_WITHIN_MS)
    })
  }

  async function open(): Promise<void> {
    await askForMicrophone(microphoneReason())
    await waitForView()
    if (!isInView) return
    // It would be heard in the recording.
    stopVoice()
    recordedSeconds.set(0)
    const stop = await recordSound({ maxMs: MAX_MS, onSecond: recordedSeconds.set, onEnd: finish })
    // In browsers the question has come only now, and may have waited long for its answer.
    if (!isInView) return forget(stop)
    stopRecording = stop
    state.set({ isRecording: true, clip: null })
  }

  async function start(): Promise<void> {
    if (isOpening || stopRecording) return
    isOpening = true
    await open().catch(async (error) => {
      // In browsers they may have answered the question long after they left.
      await waitForView()
      if (isInView) tellNotOpened(error)
    })
    isOpening = false
  }

  /** What was said becomes a clip that waits to be sent. */
  async function finish(): Promise<void> {
    const stop = stopRecording
    if (!stop) return
    stopRecording = null
    try {
      const { duration, ...file } = await stop()
      const clip = { file, duration: Math.floor(duration / 1000) }
      const isKept = clip.duration > 0 && !isOver
      if (!isKept) ownFiles.release(file.uri)
      state.set({ isRecording: false, clip: isKept ? clip : null })
      if (!isKept && isInView) tellTooShort()
    } catch (error) {
      state.set({ isRecording: false, clip: null })
      if (!isOver) tellNotStopped(error)
    }
  }

  function cancel(): void {
    if (!stopRecording) return
    forget(stopRecording)
    stopRecording = null
    state.set({ isRecording: false, clip: null })
  }

  function discard(): void {
    const { clip } = state.get()
    if (!clip || clip === given) return
    ownFiles.release(clip.file.uri)
    letGo()
  }

  const letGo = () => state.set((now) => (now.clip ? { ...now, clip: null } : now))

  /** It stays until it stands in the chat, which takes care of its file from then on. */
  async function give(send: (clip: VoiceClip) => Promise<unknown>): Promise<void> {
    const { clip } = state.get()
    if (!clip || clip === given) return
    given = clip
    const hasArrived = await send(clip)
    if (given === clip) given = null
    // Whoever has left at once wasn't there to see it in the chat.
    if (hasArrived && state.get().clip === clip) letGo()
  }

  return {
    state,
    start,
    finish,
    cancel,
    discard,
    give,
    letGo,
    /** Whether somebody has the chat before their eyes, and may write there. */
    view(isSeen: boolean): void {
      isInView = isSeen && !isOver
      if (isInView) comeBack()
      else finish()
    },
    /** Their session has ended. What hasn't been sent is thrown away. */
    end(): void {
      isOver = true
      isInView = false
      cancel()
      discard()
    },
  }
}

const forget = (stop: StopRecording) =>
  stop()
    .then(({ uri }) => ownFiles.release(uri))
    .catch(() => {})
