import { ConnectionError, ConnectionErrorReason } from 'livekit-client'
import { type MicrophoneFailure, VoiceError, type VoiceFailure } from './voiceEngine.types'

const microphoneFailures: Record<string, MicrophoneFailure> = {
  NotAllowedError: 'refused',
  // So iPhones call it.
  SecurityError: 'refused',
  NotFoundError: 'missing',
}

/** Of a microphone that can't be had. */
export function explain(error: unknown): never {
  // Browsers hide their microphones from such pages altogether.
  if (!navigator.mediaDevices) throw new VoiceError('insecure')
  // On phones it is no `Error`.
  const failure = microphoneFailures[(error as { name?: string } | null)?.name ?? '']
  throw failure ? new VoiceError(failure) : error
}

const failures: Partial<Record<ConnectionErrorReason, VoiceFailure>> = {
  [ConnectionErrorReason.Timeout]: 'timeout',
  [ConnectionErrorReason.ServerUnreachable]: 'unreachable',
  [ConnectionErrorReason.Cancelled]: 'cancelled',
}

/** Of a connection that never came. */
export function failureOf(error: unknown): VoiceFailure {
  if (error instanceof VoiceError) return error.failure
  const reason: ConnectionErrorReason | undefined = error instanceof ConnectionError ? error.reason : undefined
  return (reason !== undefined && failures[reason]) || 'other'
}
