import type { Rationale } from 'react-native'

type Question = 'microphone' | 'bluetooth'

/** What Android says to people who have refused before. */
export type ReasonFor = (question: Question) => Rationale

/** What a phone asks before it gives them. True when granted, or when nobody has to be asked. Never fails. */
export type VoicePermissions = Record<Question, () => Promise<boolean>> & { explain(reasonFor: ReasonFor): void }
