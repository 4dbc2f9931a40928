import type { BattlePlan, BattlePoints, BattleRecord } from '@protocol/battles'
import type { BattleTeam } from '@protocol/rules/battleTeams'
import type { Db } from '../../core/db'
import type { Room } from '../rooms'

/** A team's weapon rises at each of these points. */
const WEAPONS = [100, 500, 2000, 10_000, 50_000]

/** A team battle in a room: prepared, or with a fight that runs. */
export type Battle = BattlePlan & {
  /** The id of whoever prepares it. */
  by: string
  /** So that its time brings no end any more. */
  callOff(): void
  fight?: Fight
}

export type Fight = {
  battleId: string
  endsAt: number
  points: Record<BattleTeam, number>
  /** What people have given and got, by their id. */
  given: Map<string, number>
  got: Map<string, number>
  tellPoints(): void
}

declare module '../../core/db' {
  interface Db {
    /** By room id. */
    battles: Map<string, Battle>
  }
}

const weaponLevel = (points: number) => WEAPONS.filter((limit) => points >= limit).length

export const pointsOf = ({ points: { red, blue } }: Fight): BattlePoints => ({
  redPK: red,
  bluePK: blue,
  redWeaponLevel: weaponLevel(red),
  blueWeaponLevel: weaponLevel(blue),
})

/** The battle that runs, as apps get it. */
export function battleRecord(db: Db, { _id: roomId }: Room): BattleRecord | null {
  const { fight, duration, hostTeam } = db.battles.get(roomId) ?? {}
  if (!fight || !duration || !hostTeam) return null
  const { battleId, endsAt } = fight
  const endsAtText = new Date(endsAt).toISOString()
  return { roomId, battleId, isActive: true, endsAt: endsAtText, duration, hostTeam, ...pointsOf(fight) }
}
