/** What Android says to people who have refused before. */
export type MicrophoneReason = { title: string; message: string; buttonPositive: string; buttonNegative: string }

/**
 * The phone's own question, which covers the app. Browsers ask when the microphone is opened. Fails with `code`
 * "NO_ACCESS", or "BLOCKED" when people won't be asked again.
 */
export type AskForMicrophone = (reason: MicrophoneReason) => Promise<void>
