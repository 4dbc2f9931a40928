/*
 * Runs team battles, at most one per room, from a preparation through the fight to its result.
 * Both stages share one entry in the database, and its timer either cancels the preparation or
 * ends the fight. Whoever replaces or removes the entry must go through dropBattle first, so that
 * no old timer acts on a later battle. Gifts add points to the running fight, and the room hears
 * of them in gathered updates.
 */
import { randomBytes } from 'node:crypto'
import type { BattlePlan, BattleResult } from '@protocol/battles'
import { deriveTeamFromSeat } from '@protocol/rules/battleTeams'
import type { Db } from '../../core/db'
import { gathered } from '../../core/gathered'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { faceOf } from '../faceOf'
import type { Room } from '../rooms'
import { tellRoom } from '../tellRoom'
import { battleRecord, type Fight, pointsOf } from './battleRecord'

const PREPARED_MS = 5 * 60_000
const LONGEST_SECONDS = 3600
/** So often points go out at most. */
const POINTS_EVERY_MS = 250

/** Whatever an app sends as a plan. */
function readPlan({ duration, hostTeam }: BattlePlan): BattlePlan {
  // Whole seconds from 1 to 3600 pass.
  if (!Number.isInteger(duration) || duration < 1 || duration > LONGEST_SECONDS) {
    refuse('VALIDATION_ERROR', 'A battle cannot last that long.')
  }
  // An unknown team becomes 'none' rather than an error.
  return { duration, hostTeam: hostTeam === 'red' || hostTeam === 'blue' ? hostTeam : 'none' }
}

function refuseBesideBoard(db: Db, room: Room) {
  // A room has a battle or a scoreboard, not both, and a preparation is held to this as well.
  if (db.scoreboards.has(room._id)) refuse('ROOM_MODE', 'Turn off the scoreboard to start a team battle.')
}

export function prepareBattle(service: Service, room: Room, wish: BattlePlan, by = room.host._id): void {
  const { clock, db } = service
  const plan = readPlan(wish)
  refuseBesideBoard(db, room)
  if (db.battles.has(room._id)) refuse('BATTLE_ACTIVE', 'A team battle is already in progress or being prepared.')
  // Kept with the battle, so that a start or a cancellation can stop it.
  const callOff = clock.at(clock.now() + PREPARED_MS, () => cancelPreparation(service, room))
  db.battles.set(room._id, { ...plan, by, callOff })
  tellRoom(service, room, 'battle:prepare', { roomId: room._id, ...plan })
}

/** Changes nothing when none is prepared, or when it has begun. */
export function cancelPreparation(service: Service, room: Room): void {
  const { battles } = service.db
  // A fight that runs is left alone, since ending it needs a result.
  if (battles.get(room._id)?.fight) return
  dropBattle(service.db, room)
  // Also where none was left: whoever asks still sees one.
  tellRoom(service, room, 'battle:prepare_cancel', { roomId: room._id })
}

/** Without a word. */
export function dropBattle({ battles }: Db, { _id }: Room): void {
  battles.get(_id)?.callOff()
  battles.delete(_id)
}

export function startBattle(service: Service, room: Room, wish: BattlePlan, by = room.host._id): void {
  const { clock, db } = service
  const plan = readPlan(wish)
  refuseBesideBoard(db, room)
  if (db.battles.get(room._id)?.fight) refuse('BATTLE_ACTIVE', 'A team battle is already in progress.')
  // Stops the preparation's timer. Left running, it could cancel a newer preparation: one made at
  // 0:00 fires at 5:00, even if its fight ended at 2:00 and the host prepared again at 4:00.
  dropBattle(db, room)
  const endsAt = clock.now() + plan.duration * 1000
  const fight: Fight = {
    battleId: randomBytes(12).toString('hex'),
    endsAt,
    points: { red: 0, blue: 0 },
    given: new Map(),
    got: new Map(),
    tellPoints: gathered(clock, POINTS_EVERY_MS, () => {
      // Compares the fight itself, so that a late update says nothing once this battle is over,
      // even when another one runs.
      if (db.battles.get(room._id)?.fight !== fight) return
      tellRoom(service, room, 'battle:pk_update', { roomId: room._id, ...pointsOf(fight) }, true)
    }),
  }
  const callOff = clock.at(endsAt, () => endBattle(service, room))
  db.battles.set(room._id, { ...plan, by, callOff, fight })
  const record = battleRecord(db, room)
  if (record) tellRoom(service, room, 'battle:start', record)
}

/** The points decide, unless somebody else does. */
export function endBattle(service: Service, room: Room, end: Pick<BattleResult, 'winner' | 'reason'> = {}): void {
  const { db } = service
  const fight = db.battles.get(room._id)?.fight ?? refuse('NO_BATTLE', 'No battle is running.')
  // Before the news goes out, the entry is gone and its timer is off. Ending twice is thus refused
  // with NO_BATTLE.
  dropBattle(db, room)
  const { red, blue } = fight.points
  const leader = red === blue ? null : red > blue ? 'red' : 'blue'
  // What the caller gives is spread last and wins. At 50 to 0, a cancellation turns the winner
  // from red to null, while a given winner without a reason keeps 'time'.
  tellRoom(service, room, 'battle:ended', {
    roomId: room._id,
    winner: leader,
    reason: 'time',
    redPK: red,
    bluePK: blue,
    mvpSender: heroOf(db, fight.given),
    mvpReceiver: heroOf(db, fight.got),
    ...end,
  })
}

export const cancelBattle = (service: Service, room: Room): void =>
  endBattle(service, room, { winner: null, reason: 'cancelled' })

function heroOf(db: Db, points: ReadonlyMap<string, number>) {
  // The sort is stable, so among equals whoever scored first is the hero. Without points there is
  // none.
  const [first] = [...points].sort(([, a], [, b]) => b - a)
  return first ? { userId: first[0], ...faceOf(db, first[0]) } : null
}

type Hands = { from?: string; to?: string }

/** Counts for the team of a seat. Those between the teams, or beyond them, bring none. */
export function addBattlePoints({ db }: Service, room: Room, seatNumber: number, points: number, hands: Hands): void {
  // A battle that is merely prepared has no fight, and gifts bring it nothing.
  const { fight, hostTeam = 'none' } = db.battles.get(room._id) ?? {}
  const team = deriveTeamFromSeat(seatNumber, room.maxSeats, hostTeam)
  if (!fight || !team) return
  fight.points[team] += points
  // Either hand may be missing. The team still gets its points, but nobody is credited on that
  // side.
  const add = (sums: Map<string, number>, id?: string) => id && sums.set(id, (sums.get(id) ?? 0) + points)
  add(fight.given, hands.from)
  add(fight.got, hands.to)
  fight.tellPoints()
}

/** The teams keep their seats. */
export function refuseOtherSeats(db: Db, room: Room, count: number): void {
  // Asking for the present number is no change and passes. A preparation blocks a change too.
  if (db.battles.has(room._id) && count !== room.maxSeats) {
    refuse('BATTLE_ACTIVE', 'The seats cannot change during a team battle.')
  }
}
