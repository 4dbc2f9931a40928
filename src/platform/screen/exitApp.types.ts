export type ExitTexts = { title: string; message: string; cancel: string; exit: string }

/** Before the app closes by the back button, it asks. False: there is nothing to ask here, back goes its usual way. */
export type AskToExit = (texts: ExitTexts) => boolean
