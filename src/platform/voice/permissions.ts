import type { VoicePermissions } from './permissions.types'

export const voicePermissions: VoicePermissions = {
  explain: () => {},
  microphone: async () => true,
  bluetooth: async () => true,
}
