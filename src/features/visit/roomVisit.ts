import { create } from 'zustand'
import { i18n } from '@/i18n/i18n'
import { ensureBackgroundAllowed } from '@/platform/batteryOptimization'
import { dialog } from '@/ui/sheets/dialog'
import { lookInto } from './door/lookInto'
import { visit } from './visit'

export type RoomVisit = {
  /** A visit is on, minimised or not. */
  isRoomActive: boolean
  /** The visit shows as a floating bubble. */
  isMinimized: boolean
  activeRoomId: string | null
  /** What the bubble shows, and the page until the room is loaded. */
  backgroundRoom: RoomLook | null
  /** Where somebody wants to go who is still in another room. */
  nextRoom: (RoomLook & { roomId: string }) | null
  /** A game to open as soon as its room is joined. */
  pendingRoomGame: { roomId: string; gameId: string } | null
  /** Each visit has its own, also when it leads into the same room again. */
  visitNumber: number
  /** Each time a room is put away has its own. */
  awayNumber: number
}

export type RoomLook = {
  roomName: string
  coverImage: string | null
  /** The list says that it needs no password. */
  isOpen?: boolean
}

/** The name of a room of which only the id is known. */
export const UNNAMED = 'Room'

type LeaveHandler = () => Promise<unknown>

/** Asks for a place in a room. Gives back how to give it up again, or null for whoever would rather stay where they are. */
type Door = (roomId: string) => Promise<(() => void) | null>

const noRoom = { isRoomActive: false, isMinimized: false, activeRoomId: null, backgroundRoom: null }

/** The app's one room visit. It outlives every page, and the maintenance page too. */
export const useRoomVisit = create<RoomVisit>(() => ({
  ...noRoom,
  nextRoom: null,
  pendingRoomGame: null,
  visitNumber: 0,
  awayNumber: 0,
}))

/** Empty outside of a room. */
export const currentRoomId = (): string => useRoomVisit.getState().activeRoomId ?? ''

let leaveHandler: LeaveHandler | null = null
/** Comes with the files of the first room. */
let door: Door = async () => () => {}
/** Set while a room is being left. */
let leaving: Promise<unknown> | null = null
/** Grows with every wish to enter or leave. What waited for a slow leave goes on only if nothing newer came. */
let latest = 0

/** Leaves the present room, once: whoever comes while that is under way waits for the same run. Null: nothing to wait for. */
function runLeaveHandler(): Promise<unknown> | null {
  visit.end()
  if (leaveHandler && !leaving) {
    leaving = start(leaveHandler).finally(() => {
      leaving = null
    })
  }
  return leaving
}

/** A handler that fails at once fails like any other. */
const start = async (handler: LeaveHandler) => handler()

/** Shows this room. Another one is left first, once people have a place in this one. */
export async function enterRoom(
  roomId: string,
  roomName?: string,
  coverImage?: string | null,
  isOpen = false,
): Promise<void> {
  if (!roomId) return
  const backgroundRoom = { roomName: roomName || UNNAMED, coverImage: coverImage || null, isOpen }
  const shown = { isMinimized: false, backgroundRoom }
  // A room that is just being left has to be entered anew.
  const present = visit.signal.aborted ? null : useRoomVisit.getState().activeRoomId
  if (present === roomId) {
    // Its bubble knows the name; whoever comes back may not.
    return useRoomVisit.setState({ nextRoom: null, ...(roomName ? shown : { isMinimized: false }) })
  }
  // A double tap.
  if (present && useRoomVisit.getState().nextRoom?.roomId === roomId) return
  useRoomVisit.setState({ nextRoom: present ? { ...backgroundRoom, roomId } : null })
  const giveUp = present ? await placeIn(roomId) : () => {}
  if (!giveUp) return

  const mine = ++latest
  const { visitNumber } = useRoomVisit.getState()
  const left = runLeaveHandler()
  // Nobody stays in a room because its leaving failed.
  if (left) await left.catch(() => {})
  if (mine !== latest) return giveUp()

  leaveHandler = null
  visit.begin()
  useRoomVisit.setState({ ...shown, isRoomActive: true, activeRoomId: roomId, visitNumber: visitNumber + 1 })
}

/** A closed door, or a forgotten password, must not cost anybody the room and the seat they have. */
async function placeIn(roomId: string): Promise<(() => void) | null> {
  const { nextRoom } = useRoomVisit.getState()
  // Meanwhile they may want to stay, or to go elsewhere.
  const isWanted = () => useRoomVisit.getState().nextRoom === nextRoom
  try {
    await lookInto(roomId)
    const giveUp = isWanted() ? await door(roomId) : null
    if (isWanted()) stayHere()
    return giveUp
  } catch (error) {
    if (!isWanted()) return null
    stayHere()
    const t = i18n.bind('liveRoom')
    dialog.fail(error, { title: t('room.cannotJoin'), fallback: t('room.joinFailed') })
    return null
  }
}

/** Gives up going into the next room. */
export const stayHere = (): void => useRoomVisit.setState({ nextRoom: null })

/** For links and notifications. False when there is no room to open. */
export function openRoomById(roomId: string | null | undefined): boolean {
  if (!roomId) return false
  enterRoom(roomId)
  return true
}

export function minimizeRoom(): void {
  const { isRoomActive, awayNumber } = useRoomVisit.getState()
  if (!isRoomActive) return
  useRoomVisit.setState({ isMinimized: true, nextRoom: null, awayNumber: awayNumber + 1 })
  ensureBackgroundAllowed({
    title: i18n.t('common:battery.title'),
    message: i18n.t('common:battery.message'),
    later: i18n.t('common:battery.later'),
    allow: i18n.t('common:battery.allow'),
  })
}

/** The same room from the start, after its page has failed. */
export function beginAnew(): void {
  const { visitNumber } = useRoomVisit.getState()
  visit.begin()
  useRoomVisit.setState({ visitNumber: visitNumber + 1 })
}

export function restoreRoom(): void {
  useRoomVisit.setState({ isMinimized: false })
}

/** Never fails. */
export async function exitRoom(): Promise<void> {
  const mine = ++latest
  clearPendingRoomGame()
  const left = runLeaveHandler()
  if (left) await left.catch((error) => console.error('Error in leave handler:', error))
  if (mine === latest) clearVisit()
}

/** The session has ended: the visit is over at once, its room is left in the background. */
export function exitRoomAtOnce(): void {
  latest++
  stayHere()
  clearPendingRoomGame()
  runLeaveHandler()?.catch((error) => console.error('Error in leave handler during logout:', error))
  clearVisit()
}

function clearVisit(): void {
  leaveHandler = null
  useRoomVisit.setState(noRoom)
}

/** Runs once, when the visit ends. */
export function registerLeaveHandler(handler: LeaveHandler | null): void {
  leaveHandler = handler
}

export function registerDoor(ask: Door): void {
  door = ask
}

/** What the room page has learned of its room, for the bubble. */
export function updateRoomInfo(roomName: string, coverImage: string | null): void {
  useRoomVisit.setState({ backgroundRoom: { roomName, coverImage } })
}

/** Opens a game in a room that is entered next. */
export function queueRoomGame(roomId: string, gameId: string): void {
  useRoomVisit.setState({ pendingRoomGame: { roomId, gameId } })
}

export function clearPendingRoomGame(): void {
  useRoomVisit.setState({ pendingRoomGame: null })
}
