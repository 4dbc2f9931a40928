import type { BattleTeam, HostTeam } from './rules/battleTeams'
import type { ToRoom } from './toRoom'

export type BattlePlan = {
  /** In seconds. */
  duration: number
  /** Of the host's seat. */
  hostTeam: HostTeam
}

export type BattlePoints = { redPK: number; bluePK: number; redWeaponLevel: number; blueWeaponLevel: number }

export type BattleSeat = { seatNumber: number; team?: BattleTeam | null; battleDiamonds?: number }

/** A battle that runs, as the server tells it: with its start, in the room's record and in "voice:room_state". */
export type BattleRecord = BattlePlan &
  BattlePoints & {
    roomId: string
    isActive: boolean
    /** A time as ISO text. */
    endsAt: string
    /** Gifts name it. Without one they name the room. */
    battleId?: string
    /** Where a seat's team differs from `deriveTeamFromSeat`. */
    seats?: BattleSeat[]
  }

/** Those who gave and got most. Hidden people come masked. */
export type BattleHero = { userId?: string; name?: string; avatar?: string | null }

export type BattleResult = {
  /** None: a draw. */
  winner?: BattleTeam | null
  redPK: number
  bluePK: number
  /** "cancelled" by the host; others aren't told apart. */
  reason?: string
  mvpSender: BattleHero | null
  mvpReceiver: BattleHero | null
}

type InRoom = { roomId?: string }

export type BattleServerEvents = {
  /** Also for whoever comes in while a battle is prepared, after their "voice:room_state". */
  'battle:prepare': InRoom & Partial<BattlePlan>
  'battle:prepare_cancel': InRoom
  'battle:start': Partial<BattleRecord>
  'battle:pk_update': InRoom & Partial<BattlePoints> & { updatedSeat?: BattleSeat }
  'battle:ended': InRoom & Partial<BattleResult>
  'battle:seat_team_changed': InRoom & { seatNumber: number; team?: BattleTeam | null }
}

/** Nobody waits for an answer: a refusal comes as "voice:error". */
export type BattleClientEvents = {
  'battle:prepare': ToRoom<BattlePlan>
  'battle:start': ToRoom<BattlePlan>
  'battle:prepare_cancel': ToRoom
  'battle:cancel': ToRoom
}
