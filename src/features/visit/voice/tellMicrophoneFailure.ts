import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { audioDevice } from '@/platform/voice/audioDevice'
import { type MicrophoneFailure, VoiceError } from '@/platform/voice/voiceEngine.types'
import { dialog } from '@/ui/sheets/dialog'

const sentences = {
  refused: audioDevice.asksInBrowser ? 'voice.microphoneRefused' : 'voice.microphoneRefusedPhone',
  missing: 'voice.microphoneMissing',
  insecure: 'voice.microphoneInsecure',
} as const satisfies Record<MicrophoneFailure, string>

const isKnown = (failure: string): failure is MicrophoneFailure => failure in sentences

/** Each with what can be done about it. */
export function tellMicrophoneFailure(error: unknown): void {
  const failure = error instanceof VoiceError && isKnown(error.failure) ? error.failure : null
  if (!failure) logger.error(error, { step: 'open microphone' })
  const t = i18n.bind('liveRoom')
  dialog.tell({
    title: t('voice.microphone'),
    message: t(failure ? sentences[failure] : 'voice.microphoneFailed'),
    tone: 'error',
    icon: 'mic-off-outline',
  })
}
