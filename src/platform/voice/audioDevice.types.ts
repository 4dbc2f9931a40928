import type { VoiceTuning } from '@protocol/room'
import type { ReasonFor } from './permissions.types'

/** 0 off, 1 normal, 2 strong. */
export type NoiseLevel = 0 | 1 | 2

/** What the phone tells of its echo cancellation. */
export type EchoState = { mode?: string; isBlocked: boolean; isHybrid: boolean; isRunning: boolean }

/**
 * The phone's sound as voice rooms need it. Much of it is done by the app's own native modules, which
 * a build may lack: what answers with a boolean tells whether it was done. Nothing here fails.
 */
export type AudioDevice = {
  /** Before a connection: routes the sound. */
  prepare(): Promise<void>
  /** Right before the room is entered: the stored phone mode. */
  enterRoom(): Promise<void>
  /** Back to the loudspeaker, where something else has sent the sound elsewhere. */
  ensureSpeaker(): void
  /** The connection is gone. `isFinal`: on purpose. */
  release(isFinal: boolean): void
  /** Before the microphone opens, and after it has been let go: some phones take out echo and noise only in a call. */
  setSpeaking(isSpeaking: boolean): Promise<void>
  /** Phones put an app to sleep that nobody hears, and its people out of the room. It plays silence meanwhile. */
  keepPlaying(isOn: boolean): void
  /** All voices have to begin anew, to sound as the phone has been told. */
  onRenewal(renew: () => Promise<void>): void

  /** With what phones ask for the microphone and for headsets. It is looked up at each question. */
  explainQuestions(reasonFor: ReasonFor): void
  /** Who has refused the microphone allows it again in the settings of their browser, not of their phone. */
  readonly asksInBrowser: boolean
  /** False: refused. Browsers ask when the microphone is first used. */
  requestMicrophone(): Promise<boolean>
  /** The echo is taken out by a module that wants the bare sound. */
  wantsBareMicrophone(): Promise<boolean>
  /** Takes the voice out of a microphone that goes on, for the music in it. */
  setVoiceMuted(isMuted: boolean): Promise<boolean>
  /** Silences all others at once. */
  setSpeakerMuted(isMuted: boolean): Promise<boolean>
  setNoiseLevel(level: NoiseLevel): Promise<boolean>
  /** Sends what has changed. */
  tune(tuning: VoiceTuning): void
  /** Voices arrive with their final loudness. */
  readonly setsLoudness: boolean
  /** So long the right to speak may take to arrive. */
  readonly rightsTakeMs: number
  /** Microphones are cleaned by the browser or the phone itself, as they open. */
  readonly cleansByItself: boolean

  /** The phone has gone from one network to another: connections should look for a new way. */
  onHandover(listener: () => void): () => void

  setPhoneMode(isOn: boolean): Promise<void>
  /** A phone call or a recording takes the microphone, and gives it back. What the listener begins is waited for. */
  onTaken(listener: (isTaken: boolean) => unknown): () => void
  /** Meanwhile the room is silent. */
  isTaken(): boolean
  /** The phone has stopped the sound: `recover` brings it back, one at a time. */
  onRecovery(recover: (isForced: boolean) => Promise<void>): () => void
  /** Whether the phone's audio still runs, and a fresh start for it. */
  isEngineRunning(): Promise<boolean>
  restartEngine(): Promise<void>

  echo: {
    isAvailable(): Promise<boolean>
    state(): Promise<EchoState>
    setChoice(choice: boolean | null): Promise<boolean>
    setPreferred(isPreferred: boolean): Promise<boolean>
    clearBlock(): Promise<boolean>
    onFailed(listener: (isHybrid: boolean) => void): () => void
  }
}
