export type ExitTexts = { title: string; message: string; cancel: string; exit: string }

/**
 * Before the app closes by the back button, it asks, and then ends by `leave` what would go on without it: false keeps the
 * app open. Gives false where there is nothing to ask, and back goes its usual way.
 */
export type AskToExit = (texts: ExitTexts, leave: () => Promise<boolean>) => boolean
