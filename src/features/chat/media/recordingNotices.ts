import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import type { MicrophoneReason } from '@/platform/sound/askForMicrophone.types'
import { dialog } from '@/ui/sheets/dialog'

export const microphoneReason = (): MicrophoneReason => {
  const t = i18n.bind('components')
  return {
    title: t('chatDetail.microphonePermission'),
    message: t('chatDetail.microphonePermissionMessage'),
    buttonPositive: t('chatDetail.allow'),
    buttonNegative: t('chatDetail.deny'),
  }
}

const failures = {
  BLOCKED: ['chatDetail.microphoneBlocked', 'components:chatDetail.microphoneBlockedMessage'],
  NO_ACCESS: ['chatDetail.permissionDenied', 'components:chatDetail.microphonePermissionRequired'],
  NO_MICROPHONE: ['chatDetail.recordingError', 'liveRoom:voice.microphoneMissing'],
  other: ['chatDetail.recordingError', 'components:chatDetail.failedStartRecording'],
} as const

/** Some phones refuse only when the recording begins, and say so in words. */
const refusal = /permission|denied|security/i

function kindOf(error: unknown): keyof typeof failures {
  const { code = '', message = '' } = error as { code?: string; message?: string }
  if (code in failures) return code as keyof typeof failures
  return refusal.test(message) ? 'BLOCKED' : 'other'
}

export function tellNotOpened(error: unknown): void {
  const kind = kindOf(error)
  if (kind === 'other') logger.error(error, { step: 'open microphone' })
  const [title, message] = failures[kind]
  const t = i18n.bind('components')
  dialog.tell({ title: t(title), message: i18n.t(message), tone: 'error', icon: 'mic-off-outline' })
}

export function tellNotStopped(error: unknown): void {
  logger.error(error, { step: 'end recording' })
  const t = i18n.bind('components')
  dialog.tell({ title: t('chatDetail.error'), message: t('chatDetail.failedStopRecording'), tone: 'error' })
}

export function tellTooShort(): void {
  const t = i18n.bind('components')
  dialog.tell({
    title: t('chatDetail.recordingTooShort'),
    message: t('chatDetail.recordAtLeastOneSecond'),
    tone: 'warning',
    icon: 'mic-outline',
  })
}
