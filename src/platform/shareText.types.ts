/**
 * Hands a text to other apps: by the phone's own list of them, else by way of the clipboard. Never fails: "cancelled"
 * is also what can't be shared.
 */
export type ShareText = (text: string) => Promise<'shared' | 'copied' | 'cancelled'>
