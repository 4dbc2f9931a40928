/*
 * Keeps the finished rounds of each room and turns them into what apps show: one result, a list of
 * summaries or a single round in detail. Writing goes through keepRound, which puts a round in
 * front of the room's list in db.pastRounds, and the readers count on that order. Standings hold
 * just user ids and points. Names and avatars are looked up at reading time, so an old round shows
 * people as they are now.
 */
import type { ScoreboardResult, ScoreboardRoundDetail, ScoreboardRoundSummary } from '@protocol/scoreboard'
import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import { idOf } from '../../people/samplePeople'
import { faceOf } from '../faceOf'
import type { Room } from '../rooms'

/**
 * Per room. With 50 rounds kept, one more pushes the oldest out.
 */
const KEPT = 50

type PastRound = {
  roundId: string
  startedAt: number
  endedAt: number
  /** User ids with their points, the best first. */
  standings: [userId: string, score: number][]
}

declare module '../../core/db' {
  interface Db {
    /** By room id, the newest first. */
    pastRounds: Map<string, PastRound[]>
  }
}

/**
 * A room without any round gives an empty list, which is not stored.
 */
const roundsOf = ({ pastRounds }: Db, { _id }: Room) => pastRounds.get(_id) ?? []

export function keepRound(
  { clock, db }: Service,
  room: Room,
  { scores, ...round }: { roundId: string; startedAt: number; scores: ReadonlyMap<string, number> },
): PastRound {
  // Spreading the map makes a new list, so sorting leaves the board's own scores alone. The sort
  // is stable: equal points stay in the order of the map.
  const standings = [...scores].sort(([, a], [, b]) => b - a)
  const past = { ...round, endedAt: clock.now(), standings }
  db.pastRounds.set(room._id, [past, ...roundsOf(db, room)].slice(0, KEPT))
  return past
}

/**
 * Standings are sorted, so comparing the first two is enough: 800, 800, 20 is a draw. A single
 * player has no second to equal, and an empty round is no draw either.
 */
const isDraw = ({ standings: [first, second] }: PastRound) => first !== undefined && first[1] === second?.[1]

export const resultOf = (db: Db, round: PastRound): ScoreboardResult => ({
  draw: isDraw(round),
  standings: round.standings.map(([user, score]) => {
    const { name, avatar } = faceOf(db, user)
    return { user, nick: name, avatar, score }
  }),
})

const winnerOfRound = (db: Db, round: PastRound | undefined) => {
  const [first] = round?.standings ?? []
  // Null stands for three cases: no round yet, a round without points, and a draw.
  return first && round && !isDraw(round) ? faceOf(db, first[0]) : null
}

/** Of the last round in a room. */
export const winnerOf = (db: Db, room: Room) => winnerOfRound(db, roundsOf(db, room)[0])

export const historyOf = (db: Db, room: Room): ScoreboardRoundSummary[] =>
  roundsOf(db, room).map((round) => {
    const winner = winnerOfRound(db, round)
    return {
      roundId: round.roundId,
      winner: winner && { nick: winner.name, avatar: winner.avatar },
      startedAt: new Date(round.startedAt).toISOString(),
    }
  })

export function detailOf(db: Db, room: Room, roundId: string): ScoreboardRoundDetail | null {
  // Only kept rounds are found. One that was pushed out gives null, like an id that never was.
  const round = roundsOf(db, room).find((each) => each.roundId === roundId)
  return (
    (round && {
      roundId,
      users: resultOf(db, round).standings.map(({ nick, avatar, score }) => ({ nick, avatar, score })),
      startedAt: new Date(round.startedAt).toISOString(),
      endedAt: new Date(round.endedAt).toISOString(),
    }) ??
    null
  )
}

const HOUR = 3_600_000

/** One that somebody won, a draw, and one that nobody won. */
export function samplePastRounds(now: number): Db['pastRounds'] {
  // Nothing is sorted here, so scores have to be written with the best first. With 3 and 10, a
  // round began three hours ago and ended ten minutes later.
  const round = (hoursAgo: number, minutes: number, scores: Record<string, number>): PastRound => ({
    roundId: idOf(`round ${hoursAgo}`),
    startedAt: now - hoursAgo * HOUR,
    endedAt: now - hoursAgo * HOUR + minutes * 60_000,
    standings: Object.entries(scores).map(([name, score]) => [idOf(name), score]),
  })
  return new Map([
    [
      idOf('On İki'),
      [
        round(3, 10, { zeynep: 12_480, emre: 5300, can: 1999, kerem: 90 }),
        round(26, 30, { emre: 800, kerem: 800, elif: 20 }),
        round(50, 5, {}),
      ],
    ],
  ])
}
