import type { BattlePlan, BattlePoints, BattleResult } from '@protocol/battles'
import { type BattleTeam, deriveTeamFromSeat, type HostTeam } from '@protocol/rules/battleTeams'
import { maskHeroes } from '@/features/visit/people/maskHeroes'
import { addRoomPart } from '@/features/visit/roomParts'
import { addRoomState, type RoomState } from '@/features/visit/useRoom'

export type ActiveBattle = BattlePlan &
  BattlePoints & {
    roomId: string
    isActive: true
    /** A time as ISO text; what the server sent, so it may be none. */
    endsAt: string
    battleId?: string
    /** By seat number, where the server wants another team than `deriveTeamFromSeat`. */
    seatTeams: Readonly<Record<number, BattleTeam | null>>
  }

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** What the host has chosen for a battle that hasn't begun. */
    battlePrep: BattlePlan | null
    /** Its points change many times a second: read single fields of it. */
    activeBattle: ActiveBattle | null
    /** The result on show. */
    battleResult: BattleResult | null
  }
}
addRoomState({ battlePrep: null, activeBattle: null, battleResult: null })
addRoomPart({
  mask: ({ battleResult }, hidden) => ({ battleResult: battleResult && maskHeroes(battleResult, hidden) }),
})

export const isPreparingBattle = ({ battlePrep, activeBattle }: RoomState): boolean =>
  battlePrep !== null && activeBattle === null

/** Prepared or running: then the seats keep their number. */
export const isBattleOn = ({ battlePrep, activeBattle }: RoomState): boolean =>
  battlePrep !== null || activeBattle !== null

/** Fewer seats stay in their usual rows, with rings in the colours of the teams. */
const SEATS_TO_FACE_EACH_OTHER = 8

/** Whether the teams' seats and their score bar stand in place of the usual seats. */
export const showsBattleSeats = (room: RoomState): boolean =>
  isBattleOn(room) && !room.roomGameMode && room.seats.length >= SEATS_TO_FACE_EACH_OTHER

export const hostTeamOf = ({ battlePrep, activeBattle }: RoomState): HostTeam =>
  (activeBattle ?? battlePrep)?.hostTeam ?? 'none'

/** The team of a seat while a battle runs. */
export function seatTeamOf({ activeBattle, seats }: RoomState, seatNumber: number): BattleTeam | null {
  if (!activeBattle) return null
  const { seatTeams, hostTeam } = activeBattle
  const told = seatTeams[seatNumber]
  return told === undefined ? deriveTeamFromSeat(seatNumber, seats.length, hostTeam) : told
}
