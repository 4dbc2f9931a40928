import type { BattlePoints, BattleRecord, BattleServerEvents } from '@protocol/battles'
import type { BattleTeam, HostTeam } from '@protocol/rules/battleTeams'
import { addRoomPart } from '@/features/visit/roomParts'
import type { RoomState } from '@/features/visit/useRoom'
import type { ActiveBattle } from './battleState'

type Changes = {
  [Name in keyof BattleServerEvents]: (room: RoomState, data: BattleServerEvents[Name]) => Partial<RoomState>
}

/** What the server's news of a battle do to the room. */
const battleChanges: Changes = {
  'battle:prepare': (_, { duration, hostTeam }) => ({
    battlePrep: { duration: secondsOf(duration), hostTeam: hostTeamFrom(hostTeam) },
  }),
  'battle:prepare_cancel': () => ({ battlePrep: null }),
  'battle:start': ({ room }, record) => ({
    activeBattle: readBattle(record, room?._id),
    battlePrep: null,
    // Nobody cheers for the last winners now.
    battleResult: null,
  }),
  'battle:pk_update': ({ activeBattle }, points) =>
    activeBattle && tellsPoints(points) ? { activeBattle: { ...activeBattle, ...readPoints(points) } } : {},
  'battle:ended': () => ({ activeBattle: null }),
  'battle:seat_team_changed'({ activeBattle }, { seatNumber, team = null }) {
    if (!activeBattle || !isSeat(seatNumber)) return {}
    const seatTeams = { ...activeBattle.seatTeams, [seatNumber]: isTeam(team) ? team : null }
    return { activeBattle: { ...activeBattle, seatTeams } }
  },
}

/** The battle of a room's record. One that the record lacks may have begun since: only events end it. */
const takeBattle = (record: BattleRecord | null | undefined, roomId: string): Partial<RoomState> =>
  record?.isActive === true ? { activeBattle: readBattle(record, roomId), battlePrep: null } : {}

/** The battle of "voice:room_state", which answers everybody who comes, or comes back. */
function rejoinBattle({ room, isHost, battlePrep }: RoomState, record?: BattleRecord | null): Partial<RoomState> {
  if (record?.isActive === true) return takeBattle(record, room?._id ?? '')
  // Its end may have been missed. The host can call it off.
  const left = { battlePrep: isHost ? battlePrep : null }
  return record === null ? { ...left, activeBattle: null } : left
}

const DEFAULT_SECONDS = 300

function readBattle(record: Partial<BattleRecord>, roomId = ''): ActiveBattle {
  const { endsAt, battleId, duration, hostTeam, seats } = record
  const known = (Array.isArray(seats) ? seats : []).filter((seat) => isSeat(seat?.seatNumber) && isTeam(seat.team))
  return {
    roomId: record.roomId ?? roomId,
    isActive: true,
    endsAt: String(endsAt ?? ''),
    battleId,
    duration: secondsOf(duration),
    hostTeam: hostTeamFrom(hostTeam),
    ...readPoints(record),
    // The first of several counts.
    seatTeams: Object.fromEntries(known.reverse().map(({ seatNumber, team }) => [seatNumber, team as BattleTeam])),
  }
}

const pointFields = ['redPK', 'bluePK', 'redWeaponLevel', 'blueWeaponLevel'] as const

const tellsPoints = (record: Partial<BattlePoints>): boolean => pointFields.some((field) => field in record)

/** What is missing counts as none. */
const readPoints = (record: Partial<BattlePoints>): BattlePoints =>
  Object.fromEntries(pointFields.map((field) => [field, Number(record[field]) || 0])) as BattlePoints

const secondsOf = (duration: unknown): number => Number(duration) || DEFAULT_SECONDS
const isTeam = (team: unknown): team is BattleTeam => team === 'red' || team === 'blue'
const hostTeamFrom = (team: unknown): HostTeam => (isTeam(team) ? team : 'none')
const isSeat = (seatNumber: unknown): seatNumber is number => Number.isInteger(seatNumber)

addRoomPart({
  changes: { ...battleChanges, 'voice:room_state': (room, { battle }) => rejoinBattle(room, battle) },
  load: ({ teamBattle, _id }) => takeBattle(teamBattle, _id),
})
