import { createContext, type ReactNode, useContext } from 'react'

type BackgroundInfo = { roomName: string; coverImage: string | null }

export type LiveRoomValue = {
  /** A visit is on, minimised or not. */
  isRoomActive: boolean
  /** The visit shows as a floating bubble. */
  isMinimized: boolean
  activeRoomId: string | null
  backgroundInfo: BackgroundInfo | null
  enterRoom(roomId: string, roomName?: string, coverImage?: string | null): Promise<void>
  minimizeRoom(): void
  restoreRoom(): void
  /** Never fails. */
  exitRoom(): Promise<void>
  /** Runs once when the visit ends, whatever ends it. */
  registerLeaveHandler(handler: (() => Promise<unknown>) | null): void
}

const LiveRoomContext = createContext<LiveRoomValue>({
  isRoomActive: false,
  isMinimized: false,
  activeRoomId: null,
  backgroundInfo: null,
  enterRoom: async () => {},
  minimizeRoom: () => {},
  restoreRoom: () => {},
  exitRoom: async () => {},
  registerLeaveHandler: () => {},
})

/** The app's one room visit. It outlives every page, and the maintenance screen too. */
export function LiveRoomProvider({ children }: { children: ReactNode }) {
  return children
}

export const useLiveRoomContext = (): LiveRoomValue => useContext(LiveRoomContext)
