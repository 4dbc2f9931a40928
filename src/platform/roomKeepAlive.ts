import type { KeepAlive } from './roomKeepAlive.types'

/** Only Android ends apps that play in the background. */
export const { startRoomKeepAlive, stopRoomKeepAlive, isRoomKeepAliveActive, onRoomNotice }: KeepAlive = {
  startRoomKeepAlive: async () => {},
  stopRoomKeepAlive: async () => {},
  isRoomKeepAliveActive: () => false,
  onRoomNotice: () => () => {},
}
