import type { LiveRoomRecord, RoomSettings, RoomTheme } from '@protocol/room'
import { useSyncExternalStore } from 'react'
import { createStore } from 'zustand/vanilla'
import type { HiddenPerson, RoomMember, SeatReaction, SeatSlot, Viewer } from './roomTypes'
import { visit } from './visit'

/** `arriving`: they have a place, and see the room as it looked from outside until it is loaded. */
export type RoomPhase = 'loading' | 'password' | 'failed' | 'arriving' | 'joined' | 'rejoining'

/**
 * Everything about the room somebody is in. Areas add fields of their own:
 * `declare module '@/features/visit/useRoom' { interface RoomState { rocketLevel: number } }` and `addRoomState({ rocketLevel: 0 })`.
 */
export interface RoomState {
  phase: RoomPhase
  /** Who looks at the room. */
  me: Viewer
  room: LiveRoomRecord | null
  settings: RoomSettings | null
  theme: RoomTheme | null
  /** By seat number minus one. */
  seats: readonly SeatSlot[]
  /** What shows on somebody's seat for a moment, by user id. */
  reactions: Readonly<Record<string, SeatReaction | null>>
  members: readonly RoomMember[]
  /** Those who hide, also when they have left. */
  hidden: readonly HiddenPerson[]
  /** The own seat's number. */
  mySeat: number | null
  /** Also true for whoever may do what the host may. */
  isHost: boolean
  mic: {
    isMuted: boolean
    /** A moderator has muted us: we can't unmute. */
    isForced: boolean
    /** Our own last choice. */
    isSelfMuted: boolean
    /** Our own change is on its way: until it ends, the server's echo of it says nothing new. */
    isChanging: boolean
    /** It was unplugged, or can't be had: it has to be opened anew. */
    isLost: boolean
  }
  /** A game for the room is on show: seats and chat make room for it. */
  roomGameMode: boolean
  /** Any game is on show: nothing that comes by itself covers it. */
  isGameShown: boolean
}

const ownFields: Partial<RoomState> = {
  phase: 'loading',
  me: { id: '', isInvisible: false },
  room: null,
  settings: null,
  theme: null,
  seats: [],
  reactions: {},
  members: [],
  hidden: [],
  mySeat: null,
  isHost: false,
  mic: { isMuted: true, isForced: false, isSelfMuted: false, isChanging: false, isLost: false },
  roomGameMode: false,
  isGameShown: false,
}

/** The room at the start of every visit. Areas add the fields they have declared. */
let initial = ownFields as RoomState

/** Whether people see the room, and not its door. */
export const isInside = ({ phase }: RoomState): boolean => ['arriving', 'joined', 'rejoining'].includes(phase)

/** A game lies above the whole page, not within it. */
export const isUnderGame = ({ isGameShown, roomGameMode }: RoomState): boolean => isGameShown && !roomGameMode

const store = createStore<RoomState>(() => initial)

/** Fields of an area, with the values they have at the start of every visit. */
export function addRoomState(fields: Partial<RoomState>): void {
  initial = { ...initial, ...fields }
  store.setState(fields)
}

const widgets = new Set<() => void>()
/** What else is to change on the page, by its own hand. */
let others: (() => void)[] = []
let isFrameComing = false
let isHurried = false
let endRest = () => {}

/** A busy room changes many times within a frame: widgets look once. */
store.subscribe((room, before) => {
  noteChange()
  if (widgets.size > 0) askForFrame()
  // What people do themselves shows at once: a second press would meet something else than they see.
  if (room.mySeat !== before.mySeat || room.mic !== before.mic) useRoom.hurry()
})

function askForFrame(): void {
  if (isFrameComing) return
  isFrameComing = true
  requestAnimationFrame(showChanges)
}

/** So many changes a second nobody can follow one by one. */
const BUSY_PER_SECOND = 32
const lastChanges: number[] = []

function noteChange(): void {
  lastChanges.push(performance.now())
  if (lastChanges.length > BUSY_PER_SECOND) lastChanges.shift()
}

const isBusy = () => lastChanges.length === BUSY_PER_SECOND && performance.now() - (lastChanges[0] ?? 0) < 1000

/** A busy room shows its changes seven times a second. */
const REST_MS = 150
const LONGEST_REST_MS = 800

function showChanges(): void {
  isHurried = false
  const start = performance.now()
  const shown = store.getState()
  const runs = [...widgets, ...others]
  others = []
  for (const run of runs) run()

  const goOn = () => {
    endRest = () => {}
    isFrameComing = false
    if (store.getState() !== shown || others.length > 0) askForFrame()
  }
  // Runs once all of it is drawn. Slow phones get a rest then, or a busy room would hold up scrolling and animations.
  setTimeout(() => {
    const took = performance.now() - start
    const usual = isBusy() ? Math.max(REST_MS, 10 * took) : 2 * took
    const rest = setTimeout(goOn, isHurried ? 0 : Math.min(usual, LONGEST_REST_MS))
    endRest = () => {
      clearTimeout(rest)
      goOn()
    }
  })
}

function subscribe(look: () => void): () => void {
  widgets.add(look)
  return () => widgets.delete(look)
}

/**
 * A widget's part of the room: it redraws only when that part changes, at most once per frame.
 * `select` must not build a new list or record each time: read fields one by one, or use `useShallow`.
 */
export function useRoom<Part>(select: (room: RoomState) => Part): Part {
  return useSyncExternalStore(subscribe, () => select(store.getState()))
}

/** Current at once, while widgets follow with the next frame. */
useRoom.getState = store.getState
useRoom.setState = store.setState
/** For what somebody has just pressed: it doesn't wait for the end of a rest. */
useRoom.hurry = () => {
  isHurried = true
  endRest()
}
/** For what comes and goes by itself: shown together with the room's next changes, it costs no drawing of its own. */
useRoom.joinNext = (run: () => void): void => {
  others.push(run)
  askForFrame()
}
/** For what has to happen in hidden tabs too, which have no frames. */
useRoom.subscribe = store.subscribe
/** At the start of every visit. */
useRoom.empty = () => store.setState(initial, true)

visit.onStart(useRoom.empty)
