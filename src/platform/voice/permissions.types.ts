/** What a phone asks before it gives them. True when granted, or when nobody has to be asked. Never fails. */
export type VoicePermissions = { microphone(): Promise<boolean>; bluetooth(): Promise<boolean> }
