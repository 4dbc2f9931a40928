import { roomSound } from '../voice/roomSound'
import { followRecording, microphoneFailure } from './recording'
import type { RecordSound } from './recordSound.types'

/** All phones can play the first, but not every browser can make it. Not told how, some fill an MP4 as they would a WebM. */
const forms = [
  { form: 'audio/mp4;codecs=mp4a.40.2', type: 'audio/m4a', ending: 'm4a' },
  { form: 'audio/mp4', type: 'audio/m4a', ending: 'm4a' },
  { form: 'audio/webm', type: 'audio/webm', ending: 'webm' },
] as const

export const recordSound: RecordSound = async (options) => {
  const known = forms.find(({ form }) => globalThis.MediaRecorder?.isTypeSupported(form))
  if (!known) throw microphoneFailure('NO_MICROPHONE')
  const { form, type, ending } = known
  const microphone = await openMicrophone()
  const parts: Blob[] = []
  try {
    await roomSound.take(microphone)
    const recorder = new MediaRecorder(microphone, { mimeType: form })
    recorder.ondataavailable = ({ data }) => parts.push(data)
    const isWhole = new Promise<unknown>((resolve) => {
      recorder.onstop = resolve
    })
    recorder.start()

    const start = performance.now()
    const position = () => performance.now() - start
    // It ends by itself when the microphone is unplugged.
    const unfollow = followRecording(() => (recorder.state === 'recording' ? position() : null), options)

    return async () => {
      unfollow()
      const duration = Math.min(position(), options.maxMs)
      if (recorder.state !== 'inactive') recorder.stop()
      close(microphone)
      await isWhole
      const uri = URL.createObjectURL(new Blob(parts, { type }))
      return { uri, name: `voice_${Date.now()}.${ending}`, type, duration }
    }
  } catch (error) {
    close(microphone)
    throw error
  }
}

function close(microphone: MediaStream): void {
  for (const track of microphone.getTracks()) track.stop()
  roomSound.giveBack(microphone)
}

async function openMicrophone(): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true })
  } catch (error) {
    const isRefused = error instanceof DOMException && error.name === 'NotAllowedError'
    throw microphoneFailure(isRefused ? await refusal() : 'NO_MICROPHONE')
  }
}

/** Whoever only closed the question will be asked again. Older browsers don't tell. */
async function refusal(): Promise<'BLOCKED' | 'NO_ACCESS'> {
  const name = 'microphone' as PermissionName
  const access = await navigator.permissions?.query({ name }).catch(() => null)
  return access?.state === 'denied' ? 'BLOCKED' : 'NO_ACCESS'
}
