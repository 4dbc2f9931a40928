import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import type { VoiceFailure } from '@/platform/voice/voiceEngine.types'
import { dialog } from '@/ui/sheets/dialog'
import { visit } from '../visit'

type Text = TextKey<'liveRoom'>

/** Other failures were meant, show on the page, or are the microphone's own. */
const notices: Partial<Record<VoiceFailure | 'givenUp' | 'noCredentials', [title: Text, message: Text]>> = {
  timeout: ['voice.connectionFailed', 'voice.timedOut'],
  unreachable: ['voice.connectionFailed', 'voice.unreachable'],
  other: ['voice.connectionFailed', 'voice.notConnected'],
  givenUp: ['voice.failedTitle', 'voice.givenUp'],
  noCredentials: ['room.connectionError', 'voice.noCredentials'],
}

/** A notice comes once to whoever waits for voice. What breaks later shows on the page, and disturbs nobody. */
let isAwaited = false
/** Ends when voice is there: a notice that it has failed would no longer be true. */
let trouble = new AbortController()

export function awaitVoice(): void {
  isAwaited = true
}
visit.onStart(awaitVoice)

export function tellVoiceFailure(failure: keyof typeof notices): void {
  const notice = notices[failure]
  if (!notice || !isAwaited) return
  isAwaited = false
  const t = i18n.bind('liveRoom')
  const [title, message] = notice
  const look = { tone: 'error', icon: 'wifi-outline' } as const
  dialog.tell({ title: t(title), message: t(message), ...look, until: trouble.signal })
}

/** Voice is there. */
export function endVoiceTrouble(): void {
  isAwaited = false
  trouble.abort()
  trouble = new AbortController()
}
