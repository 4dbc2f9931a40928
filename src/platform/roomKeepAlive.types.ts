/** What the phone shows while a room runs on behind other apps. */
export type RoomNotice = {
  roomName: string
  /** The button's caption. */
  leave: string
  /** What the phone's settings call notices of this kind. */
  kind: string
  /** Whoever sits may speak, also from the pocket. */
  isSeated: boolean
}

/** They run one after the other, and never fail: a start that ends late is stopped by the stop that came meanwhile. */
export type KeepAlive = {
  /** Again with another notice: that one shows from now on. */
  startRoomKeepAlive(notice: RoomNotice): Promise<void>
  stopRoomKeepAlive(): Promise<void>
  isRoomKeepAliveActive(): boolean
  /** Presses on the notice and on its button. Gives back how to stop. */
  onRoomNotice(handlers: { open(): void; leave(): void }): () => void
}
