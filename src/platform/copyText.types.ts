/** Into the clipboard. Never fails: false where that isn't allowed. */
export type CopyText = (text: string) => Promise<boolean>
