import type { LiveRoomRecord, RoomSettings, RoomTheme } from '@protocol/room'
import { useSyncExternalStore } from 'react'
import { createStore } from 'zustand/vanilla'
import type { RoomMember, SeatSlot } from './roomTypes'

export type RoomPhase = 'loading' | 'password' | 'failed' | 'joined' | 'rejoining'

/**
 * Everything about the room somebody is in. Areas add fields of their own:
 * `declare module '../session/useRoom' { interface RoomState { rocketLevel: number } }` and `addRoomState({ rocketLevel: 0 })`.
 */
export interface RoomState {
  phase: RoomPhase
  room: LiveRoomRecord | null
  settings: RoomSettings | null
  theme: RoomTheme | null
  /** By seat number minus one. */
  seats: readonly SeatSlot[]
  members: readonly RoomMember[]
  /** The own seat's number. */
  mySeat: number | null
  isHost: boolean
}

let initial: RoomState = {
  phase: 'loading',
  room: null,
  settings: null,
  theme: null,
  seats: [],
  members: [],
  mySeat: null,
  isHost: false,
}

const store = createStore<RoomState>(() => initial)

/** Fields of an area, with the values they have at the start of every visit. */
export function addRoomState(fields: Partial<RoomState>): void {
  initial = { ...initial, ...fields }
  store.setState(fields)
}

/** A widget's part of the room: it redraws only when that part changes, at most once per frame. */
export function useRoom<Part>(select: (room: RoomState) => Part): Part {
  return useSyncExternalStore(store.subscribe, () => select(store.getState()))
}

/** Current at once, while widgets follow with the next frame. */
useRoom.getState = store.getState
useRoom.setState = store.setState
/** For what has to happen in hidden tabs too, which have no frames. */
useRoom.subscribe = store.subscribe
/** At the start of every visit. */
useRoom.empty = () => store.setState(initial, true)
