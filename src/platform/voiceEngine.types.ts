import type { VoiceConfig } from '@protocol/room'

export type VoiceEvents = {
  state: 'connecting' | 'connected' | 'reconnecting' | 'disconnected'
  /** Ids of those who speak now. */
  speakers: readonly string[]
  quality: 'excellent' | 'good' | 'poor' | 'lost'
  /** Whether the server lets us speak. */
  publishing: boolean
}

export type VoiceConnection = {
  publish(on: boolean): Promise<void>
  setMuted(on: boolean): Promise<void>
  setVolume(userId: string, volume: number): void
  on<Name extends keyof VoiceEvents>(event: Name, listener: (value: VoiceEvents[Name]) => void): () => void
  disconnect(): Promise<void>
}

/** A new connection each time: nothing late of an old one reaches it. */
export type VoiceEngine = { connect(config: VoiceConfig): Promise<VoiceConnection> }
