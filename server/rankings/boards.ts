/*
 * Turns the gifts of one period into a ranked list with a row for each place. The category picks a
 * builder, which sums the gifts under its own key and hands back functions that draw a row and
 * recognise the viewer. boardFor then cuts the list, draws the rows that are left and looks for
 * the viewer in the uncut list. Nothing is kept between calls: a request sums the gifts afresh.
 */
import type { SessionUser } from '@protocol/auth'
import type { BoardCategory, BoardPeriod, BoardRecord } from '@protocol/rankings'
import type { Db } from '../core/db'
import { type PeriodKind, periodOf } from '../core/periods'
import type { Service } from '../core/service'
import { publicPerson } from '../people/publicPerson'
import { findPair, isCouple, levelOf, type PairRecord } from '../relations/pairs'
import { roomToFind } from '../room/presence'
import { isHidden } from '../room/roomUser'
import type { GivenGift } from '../wallet/givenGifts'
import { giftsIn, type Place, placesBy } from './places'
import { shownAs } from './shownAs'

const LONGEST = 100

type Asked = { service: Service; viewer: SessionUser; gifts: readonly GivenGift[] }
type Board = {
  places: Place[]
  /**
   * Gets a key out of `places`. boardFor calls it after the cut, so places further down cost no
   * lookups.
   */
  rowOf: (key: string) => BoardRecord
  isOwn: (key: string) => boolean
  longest?: number
}

const boards: Record<BoardCategory, (asked: Asked) => Board> = {
  coins: (asked) => peopleBoard(asked, ({ from }) => from),
  diamonds: (asked) => peopleBoard(asked, ({ to }) => to),
  rooms: roomBoard,
  intimacy: coupleBoard,
}
const kinds: Record<BoardPeriod, PeriodKind> = { daily: 'day', weekly: 'week', monthly: 'month' }

/** The best of a period, and the viewer's own place. */
export function boardFor(service: Service, viewer: SessionUser, category: BoardCategory, period: BoardPeriod) {
  const gifts = giftsIn(service.db, periodOf(kinds[period], service.clock.now()))
  const { places, rowOf, isOwn, longest = LONGEST } = boards[category]({ service, viewer, gifts })
  // Searched before the cut: somebody at index 139 gets rank 140, though `top` ends at 100.
  const own = places.findIndex(({ key }) => isOwn(key))
  return {
    top: places.slice(0, longest).map(({ key, value }, i) => ({ rank: i + 1, value, ...rowOf(key) })),
    me: { rank: own < 0 ? null : own + 1, value: places[own]?.value ?? 0 },
  }
}

function personRow({ service, viewer }: Asked, id: string): BoardRecord {
  const user = service.db.people.get(id)
  // Somebody hidden or unknown gets no more than shownAs gives: age, frame or a live room would
  // help to recognise them.
  if (!user || isHidden(user)) return shownAs(service.db, id)
  const { age, gender, vip, levelInfo, equippedFrameUrl: frame } = publicPerson(user)
  const isLive = roomToFind(service, user, viewer) !== undefined
  return { ...shownAs(service.db, id), age, gender, frame, vipLevel: vip?.level, ...levelInfo, isLive }
}

const peopleBoard = (asked: Asked, keyOf: (gift: GivenGift) => string): Board => ({
  places: placesBy(asked.gifts, keyOf),
  rowOf: (id) => personRow(asked, id),
  isOwn: (id) => id === asked.viewer._id,
})

function roomBoard({ service, viewer, gifts }: Asked): Board {
  // A gift may come without a room. Where no room is found there is no key, and placesBy skips the
  // gift.
  const roomOf = (id = '') => service.db.rooms.get(id)
  return {
    places: placesBy(gifts, ({ roomId }) => (roomOf(roomId)?.isHidden ? undefined : roomOf(roomId)?._id)),
    rowOf(id) {
      const { roomName: name, coverImage: avatar, isActive: isLive } = roomOf(id) ?? {}
      return { type: 'room', id, name, avatar, isLive }
    },
    // Compares the user objects themselves, so a copy of the viewer would not match. Of several
    // rooms, the best placed one counts.
    isOwn: (id) => roomOf(id)?.host === viewer,
  }
}

/** A couple that one of the two keeps quiet about stands nowhere. Beside somebody who hides, the other would tell who it is. */
const isShown = ({ people }: Db, pair: PairRecord | undefined): pair is PairRecord =>
  isCouple(pair) &&
  pair.bond.hiddenBy.size === 0 &&
  pair.people.every((id) => {
    const user = people.get(id)
    return user && !isHidden(user)
  })

function coupleBoard(asked: Asked): Board {
  const { db } = asked.service
  return {
    places: placesBy(asked.gifts, ({ from, to }) => {
      // The sum belongs to the pair, not to a person. Gifts between people who are no couple get
      // no key and drop out.
      const pair = findPair(db, from, to)
      return isShown(db, pair) ? pair._id : undefined
    }),
    rowOf(relationshipId) {
      const pair = db.pairs.get(relationshipId)
      const [fromUser, toUser] = (pair?.people ?? []).map((id) => personRow(asked, id))
      return { type: 'pair', relationshipId, fromUser, toUser, level: pair && levelOf(pair), points: pair?.heat }
    },
    // Both partners find the same row as their own.
    isOwn: (id) => db.pairs.get(id)?.people.includes(asked.viewer._id) ?? false,
    longest: 50,
  }
}
