/** What a push message carries beside its text. */
export type PushData = Record<string, string | object | undefined>

/** Where `isAvailable` is false, the rest does nothing. */
export type Push = {
  isAvailable: boolean
  requestPermission(): Promise<boolean>
  /** As the phone's settings list these messages. Needed before the first comes. */
  nameChannel(name: string): Promise<unknown>
  /** null while notifications are not permitted. */
  getToken(): Promise<string | null>
  /** Nothing sent to the present one arrives any more, and what has arrived leaves the screen. Fails without a network. */
  deleteToken(): Promise<void>
  /** Gives back how to stop. `onTap` also gets the message whose tap started the app. */
  listen(handlers: {
    onMessage(data: PushData): void
    onTap(data: PushData): void
    onTokenChange(token: string): void
  }): () => void
}
