/** Hands a text to other apps: by the phone's own list of them, else by way of the clipboard. Never throws. */
export type ShareText = (text: string) => Promise<'shared' | 'copied' | 'cancelled' | 'failed'>
