export type EchoMode = 'aec3' | 'ai' | 'hybrid'

type Wishes = {
  /** The user's own. Null: as the service likes. */
  choice: boolean | null
  serverMode: EchoMode
  /** It has failed on this phone. */
  isBlocked: boolean
}

/** Whether echo is taken out by the phone's AI, and whether that goes before all other ways. */
export function aiEcho({ choice, serverMode, isBlocked }: Wishes): { isOn: boolean; isPreferred: boolean } {
  const isOn = (choice ?? serverMode !== 'aec3') && !isBlocked
  return { isOn, isPreferred: isOn && (serverMode === 'ai' || choice === true) }
}

export const isEchoMode = (mode: unknown): mode is EchoMode => mode === 'aec3' || mode === 'ai' || mode === 'hybrid'
