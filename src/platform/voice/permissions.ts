import type { VoicePermissions } from './permissions.types'

export const voicePermissions: VoicePermissions = { microphone: async () => true, bluetooth: async () => true }
