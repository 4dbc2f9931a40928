import type { VoiceConfig } from '@protocol/room'

export type VoiceState = 'off' | 'connecting' | 'connected' | 'reconnecting'

/** The one way to the microphone and the voices of the room. */
export const roomVoice = {
  state: (): VoiceState => 'off',
  async connect(_config: VoiceConfig): Promise<void> {},
  async disconnect(): Promise<void> {},
  /** Whether the server lets the present connection speak. */
  async waitForPublishPermission(_ms: number): Promise<boolean> {
    return false
  },
  async openMicForSeat(_seatNumber: number): Promise<void> {},
  async closeMicForSeat(): Promise<void> {},
  async toggleMute(): Promise<void> {},
}
