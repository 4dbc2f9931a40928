/*
 * Keeps one rocket per room and works out which round it belongs to. Rockets are made when first
 * asked for, so other code should get them through rocketOf and not from the map, where one of an
 * earlier round may still lie. Reading the state can therefore create a rocket too.
 */
import type { RocketState } from '@protocol/rocket'
import { gathered } from '../../core/gathered'
import type { Service } from '../../core/service'
import { idOf } from '../../people/samplePeople'
import type { Room } from '../rooms'
import { tellRoom } from '../tellRoom'
import { rocketLevels } from './rocketLevels'

const HOUR = 3_600_000
const ROUND_HOURS = 12
const RESET_HOUR_UTC = 1
/** So often gifts move the count at most. */
const STATE_EVERY_MS = 250
/** One gift is enough here. */
const ALMOST_FULL = { room: idOf('On İki'), coins: 990 }

export type Rocket = {
  round: number
  level: number
  cur: number
  isComplete: boolean
  /** Who has given how much for this level. */
  givers: Map<string, number>
  /**
   * The launches of this round, in order; the next round's rocket starts with an empty list.
   */
  launched: { level: number; at: string; coins: number }[]
  tellSoon(): void
}

declare module '../../core/db' {
  interface Db {
    /** By room id. */
    rockets: Map<string, Rocket>
  }
}

export const targetOf = ({ level }: Rocket): number => rocketLevels[level - 1]?.coins ?? 0

/**
 * Rounds turn at 01:00 and 13:00 UTC. Hour 12 since the epoch gives floor(11 / 12) = 0, and
 * endOf(0) is hour 13, where round 1 begins.
 */
const roundAt = (time: number) => Math.floor((time / HOUR - RESET_HOUR_UTC) / ROUND_HOURS)
const endOf = (round: number) => ((round + 1) * ROUND_HOURS + RESET_HOUR_UTC) * HOUR

/** Each round begins with a new one. */
export function rocketOf(service: Service, room: Room): Rocket {
  const { clock, db } = service
  const round = roundAt(clock.now())
  const known = db.rockets.get(room._id)
  if (known?.round === round) return known

  const rocket: Rocket = {
    round,
    level: 1,
    cur: room._id === ALMOST_FULL.room ? ALMOST_FULL.coins : 0,
    isComplete: false,
    givers: new Map(),
    launched: [],
    tellSoon: gathered(clock, STATE_EVERY_MS, () => tellRocket(service, room, true)),
  }
  db.rockets.set(room._id, rocket)
  clock.at(endOf(round), () => {
    // Somebody may have asked for the new round's rocket already, and that one must stay.
    // Otherwise telling an active room is enough to renew it, since rocketState goes through
    // rocketOf, which sees the new round.
    if (db.rockets.get(room._id) !== rocket) return
    if (room.isActive) tellRocket(service, room)
    else db.rockets.delete(room._id)
  })
  return rocket
}

export function rocketState(service: Service, room: Room): RocketState {
  const rocket = rocketOf(service, room)
  const { cur, isComplete, launched, level } = rocket
  return {
    roomId: room._id,
    enabled: true,
    level,
    maxLevel: rocketLevels.length,
    cur,
    max: targetOf(rocket),
    completed: isComplete,
    rewardsEnabled: service.db.rocketRewards.isOn,
    roundHours: ROUND_HOURS,
    resetHourUtc: RESET_HOUR_UTC,
    levels: rocketLevels,
    launched,
  }
}

export const tellRocket = (service: Service, room: Room, isQuiet = false): void =>
  tellRoom(service, room, 'room:rocket_state', rocketState(service, room), isQuiet)
