import type { LiveRoomRecord, RoomSettings, RoomTheme } from '@protocol/room'
import { useSyncExternalStore } from 'react'
import { createStore } from 'zustand/vanilla'
import { drawings } from './drawings'
import type { HiddenPerson, RoomMember, SeatReaction, SeatSlot, Viewer } from './roomTypes'
import { visit } from './visit'
import { type Mic, newMic } from './voice/micFacts'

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
  mic: Mic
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
  mic: newMic,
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

store.subscribe((room, before) => {
  if (room.mySeat !== before.mySeat || room.mic !== before.mic) drawings.ask('none')
  else drawings.ask(isMoved(room.seats, before.seats) ? 'short' : 'long')
})

const isMoved = (seats: RoomState['seats'], before: RoomState['seats']): boolean =>
  seats !== before && seats.some((slot, i) => slot?.id !== before[i]?.id)

/**
 * A widget's part of the room: it redraws only when that part changes, at most once per frame.
 * `select` must not build a new list or record each time: read fields one by one, or use `useShallow`.
 */
export function useRoom<Part>(select: (room: RoomState) => Part): Part {
  return useSyncExternalStore(drawings.follow, () => select(store.getState()))
}

/** Current at once, while widgets follow with the next frame. */
useRoom.getState = store.getState
useRoom.setState = store.setState
/** For what comes by itself, but mustn't wait for the end of a rest. */
useRoom.hurry = () => drawings.ask('none')
/** For what comes and goes by itself: shown together with the room's next changes, it costs no drawing of its own. */
useRoom.joinNext = drawings.join
/** For what has to happen in hidden tabs too, which have no frames. */
useRoom.subscribe = store.subscribe
/** At the start of every visit. */
useRoom.empty = () => store.setState(initial, true)

visit.onStart(useRoom.empty)
