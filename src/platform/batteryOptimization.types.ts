export type BackgroundQuestion = { title: string; message: string; later: string; allow: string }

/**
 * Asks to let the app run in the background without restrictions, once per installation
 * and only where the system restricts it. Never fails.
 */
export type EnsureBackgroundAllowed = (question: BackgroundQuestion) => Promise<void>
