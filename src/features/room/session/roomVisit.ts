import { create } from 'zustand'

export type RoomVisit = {
  /** A visit is on, minimised or not. */
  isRoomActive: boolean
  /** The visit shows as a floating bubble. */
  isMinimized: boolean
  activeRoomId: string | null
  /** What the bubble shows. */
  backgroundRoom: { roomName: string; coverImage: string | null } | null
}

type LeaveHandler = () => Promise<unknown>

const noVisit: RoomVisit = { isRoomActive: false, isMinimized: false, activeRoomId: null, backgroundRoom: null }

/** The app's one room visit. It outlives every page, and the maintenance page too. */
export const useRoomVisit = create<RoomVisit>(() => noVisit)

let leaveHandler: LeaveHandler | null = null
let leaving: Promise<void> = Promise.resolve()
/** Grows with every wish to enter or leave. What waited for a slow leave goes on only if nothing newer came. */
let latest = 0

/** Leaves the present room, once: whoever comes while that is under way waits for the same run. */
function leaveRoom(complaint: string): Promise<void> {
  const handler = leaveHandler
  leaveHandler = null
  if (handler) leaving = run(handler, complaint)
  return leaving
}

async function run(handler: LeaveHandler, complaint: string): Promise<void> {
  try {
    await handler()
  } catch (error) {
    console.error(complaint, error)
  }
}

export async function enterRoom(roomId: string, roomName?: string, coverImage?: string | null): Promise<void> {
  const mine = ++latest
  const { isRoomActive, activeRoomId } = useRoomVisit.getState()
  if (isRoomActive && activeRoomId !== roomId) await leaveRoom('Error in leave handler during room switch:')
  if (mine !== latest) return

  useRoomVisit.setState({
    isRoomActive: true,
    isMinimized: false,
    activeRoomId: roomId,
    backgroundRoom: { roomName: roomName || 'Room', coverImage: coverImage || null },
  })
}

export function minimizeRoom(): void {
  useRoomVisit.setState({ isMinimized: true })
}

export function restoreRoom(): void {
  useRoomVisit.setState({ isMinimized: false })
}

/** Never fails. */
export async function exitRoom(): Promise<void> {
  const mine = ++latest
  await leaveRoom('Error in leave handler during exit:')
  if (mine === latest) useRoomVisit.setState(noVisit)
}

/** The session has ended: the visit is over at once, its room is left in the background. */
export function dropVisit(): void {
  latest++
  leaveRoom('Error in leave handler during logout:')
  useRoomVisit.setState(noVisit)
}

/** Runs once when the visit ends or changes to another room. */
export function registerLeaveHandler(handler: LeaveHandler | null): void {
  leaveHandler = handler
}
