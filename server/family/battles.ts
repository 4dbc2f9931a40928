/*
 * Runs battles between two families, from the invitation to the winner's heat. A battle starts as
 * pending and is then declined, cancelled or begun; once begun, presents add to its scores until
 * the clock finishes it. Battles are changed in place and stay in the list, where the last one of
 * a family is what its page shows. A family is meant to have one open battle at most: `invite`
 * refuses a second, and `stage` cancels what was open.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { FamilyBattle } from '@protocol/family'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import {
  checkRight,
  familyOf,
  findFamily,
  isSimulated,
  leaderOf,
  ownFamily,
  refuseWhileOff,
  type StoredFamily,
  warm,
} from './families'

const MINUTE = 60_000
const LENGTH_MS = 30 * MINUTE
/**
 * How long a simulated leader takes to accept.
 */
const ACCEPT_MS = 2000

/**
 * `endAt` is in milliseconds and appears when the battle begins. `winner` and `transferred` come
 * with the end, and stay out after a draw.
 */
export type StoredBattle = Required<
  Pick<FamilyBattle, '_id' | 'status' | 'familyA' | 'familyB' | 'scoreA' | 'scoreB'>
> & {
  endAt?: number
  winner?: string
  transferred?: number
}

declare module '../core/db' {
  interface Db {
    /** The oldest first. */
    familyBattles: StoredBattle[]
  }
}

const isIn = ({ familyA, familyB }: StoredBattle, familyId: string) => [familyA, familyB].includes(familyId)

const isOpen = ({ status }: StoredBattle) => status === 'pending' || status === 'active'

/** What its page shows: the open one, or how the last one ended. */
export const latestOf = ({ familyBattles }: Db, familyId: string): StoredBattle | undefined =>
  familyBattles.findLast((battle) => isIn(battle, familyId))

export const newBattle = (familyA: string, familyB: string, more: Partial<StoredBattle> = {}): StoredBattle => ({
  _id: randomUUID(),
  status: 'pending',
  familyA,
  familyB,
  scoreA: 0,
  scoreB: 0,
  ...more,
})

/**
 * The time goes out as an ISO string, or as null before the start. A family that is gone leaves
 * its name and emblem undefined.
 */
export function battleRecord(db: Db, { endAt, ...battle }: StoredBattle): FamilyBattle {
  const side = (id: string) => ({ name: db.families.get(id)?.name, emblem: db.families.get(id)?.emblem })
  return {
    ...battle,
    famA: side(battle.familyA),
    famB: side(battle.familyB),
    endAt: endAt === undefined ? null : new Date(endAt).toISOString(),
  }
}

/** The user's own family invites another one. */
export function invite(service: Service, user: SessionUser, familyId: string): StoredBattle {
  const { clock, db } = service
  refuseWhileOff(db)
  const [own, other] = [ownFamily(db, user), findFamily(db, familyId)]
  checkRight(own, user, 'manage')
  if (own === other) refuse('VALIDATION_ERROR', 'A family fights others only.')
  // Either family being busy is enough. `score` relies on this, as it takes the first active
  // battle it finds.
  const isBusy = db.familyBattles.some((each) => isOpen(each) && (isIn(each, own._id) || isIn(each, other._id)))
  if (isBusy) refuse('BATTLE_OPEN', 'One of the two families is in a battle already.', 409)
  const battle = newBattle(own._id, other._id)
  db.familyBattles.push(battle)
  // Nobody answers for a simulated family, so the clock does.
  if (isSimulated(service, leaderOf(other)?.userId)) {
    clock.at(clock.now() + ACCEPT_MS, () => {
      // The invitation may have been cancelled in the meantime, and must not start then.
      if (battle.status === 'pending') begin(service, battle)
    })
  }
  return battle
}

/**
 * An unknown ID and an invitation already answered get the same refusal.
 */
function findPending({ familyBattles }: Db, id: string): StoredBattle {
  const battle = familyBattles.find(({ _id }) => _id === id)
  return battle?.status === 'pending' ? battle : refuse('BATTLE_CLOSED', 'This invitation is no longer open.', 409)
}

export function answerBattle(service: Service, user: SessionUser, battleId: string, isYes: boolean): void {
  refuseWhileOff(service.db)
  const battle = findPending(service.db, battleId)
  // Only the invited family answers; the one that invited can merely cancel.
  checkRight(findFamily(service.db, battle.familyB), user, 'manage')
  if (isYes) begin(service, battle)
  else battle.status = 'declined'
}

/**
 * Works on pending battles only, so one that has begun cannot be called off this way.
 */
export function cancelBattle({ db }: Service, user: SessionUser, battleId: string): void {
  const battle = findPending(db, battleId)
  checkRight(findFamily(db, battle.familyA), user, 'manage')
  battle.status = 'cancelled'
}

/**
 * The timer is set here and never taken back, so `finish` has to check whether the battle still
 * runs.
 */
export function begin(service: Service, battle: StoredBattle, ms = LENGTH_MS): void {
  const { clock, db } = service
  battle.status = 'active'
  battle.endAt = clock.now() + ms
  clock.at(battle.endAt, () => finish(db, battle, clock.now()))
}

/** The winner gets a tenth of both scores as heat. */
function finish(db: Db, battle: StoredBattle, now: number): void {
  const { familyA, familyB, scoreA, scoreB, status } = battle
  // `stage` may have cancelled the battle before its timer went off; without this it would still
  // get a winner.
  if (status !== 'active') return
  battle.status = 'finished'
  // A draw ends here: finished, with no winner and no heat.
  if (scoreA === scoreB) return
  battle.winner = scoreA > scoreB ? familyA : familyB
  // Rounded down: 1234 and 771 make 2005, so 200 goes to the winner. The loser's heat is left
  // alone.
  battle.transferred = Math.floor((scoreA + scoreB) / 10)
  warm(findFamily(db, battle.winner), battle.transferred, now)
}

/** What members are given counts for their family. */
export function score(db: Db, userId: string, points: number): void {
  const family = familyOf(db, userId)
  const battle = family && db.familyBattles.find((each) => each.status === 'active' && isIn(each, family._id))
  if (!battle) return
  // The battle was found by this family, so if it is not A it must be B.
  if (battle.familyA === family._id) battle.scoreA += points
  else battle.scoreB += points
}

/** In place of whatever the two had open. */
export function stage(
  service: Service,
  [own, other]: readonly [StoredFamily, StoredFamily],
  { scoreA, scoreB, seconds }: { scoreA: number; scoreB: number; seconds: number },
): void {
  const { familyBattles } = service.db
  // Runs before the new battle is added, which would otherwise be cancelled as well.
  for (const each of familyBattles) {
    if (isOpen(each) && (isIn(each, own._id) || isIn(each, other._id))) each.status = 'cancelled'
  }
  const battle = newBattle(own._id, other._id, { scoreA, scoreB })
  familyBattles.push(battle)
  // Starts at once, without an invitation. 90 seconds become 90_000 ms in place of the usual half
  // hour.
  begin(service, battle, seconds * 1000)
}
