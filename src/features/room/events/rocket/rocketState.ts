import type { RocketState } from '@protocol/rocket'
import { addRoomState } from '@/features/visit/useRoom'

/** Its button and what is beside it, at the right edge of the room. */
export const ROCKET_SPACE = 60

/** A rocket of this room that has taken off. */
export type RocketLaunch = {
  /** Ours: the server's id may be missing. */
  key: number
  /** Claims name it. */
  launchId: string | null
  level: number
  hostName: string | null
  /** Ids of those who gave most, and of whoever gave most of all. */
  top: readonly string[]
  mvp: string | null
  rewardsEnabled: boolean
}

/** One reward on the card that brings it. */
export type RewardCell = {
  key: string
  icon: 'coin' | 'image' | 'frame' | 'car'
  /** Coins, or else days: 0 for ever. */
  amount: number
  imageUrl?: string
}

/** How far a launch has come. Kept here: whoever minimises the room finds it as it was. */
export type LaunchStep =
  | { step: 'waiting' }
  /** '' until the film is found. */
  | { step: 'film'; film: string }
  | { step: 'claim'; isBusy: boolean }
  | { step: 'success'; cells: readonly RewardCell[]; isMvp: boolean; isSample: boolean }
  | { step: 'fail' }

export type ShownLaunch = {
  launch: RocketLaunch
  /** Lower ones that took off before anybody could look. Their rewards come on the same card. */
  others?: readonly RocketLaunch[]
} & LaunchStep

export type LaunchRoom = {
  /** The first one is on show, all others wait. */
  launches: readonly ShownLaunch[]
}

declare module '@/features/visit/useRoom' {
  interface RoomState extends LaunchRoom {
    /** The rocket that fills now. Null: this room has none. */
    rocket: RocketState | null
  }
}
addRoomState({ rocket: null, launches: [] })
