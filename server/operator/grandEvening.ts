/*
 * Writes the script of a staged evening in a room: people take seats, others come in with ribbons
 * of rising rank, then a guardian, a win and a burst of laughter follow. `grandEvening` does none
 * of this itself. It returns scenes in order, each with an action and the time until the next, and
 * the caller has to schedule them. Who gets a ribbon is settled when the script is made, while
 * seats are read when a scene runs.
 */
import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { sampleGames } from '../games/sampleGames'
import { tellWin } from '../games/tellWin'
import { idOf } from '../people/samplePeople'
import { tellOfGuardian } from '../relations/tellOfPairs'
import { DICE, emojiIds, react } from '../room/chat/reactions'
import { announce, enterRoom, leaveRoom } from '../room/places'
import type { Room } from '../room/rooms'
import { freeSeat, seatPerson } from '../room/seats/seating'

const RANKS = 5
const RIBBON_MS = 3500
/**
 * With one laugh each 100 ms, 24 of them fill 2.4 seconds.
 */
const LAUGHS = 24
const LAUGH_EVERY_MS = 100

type Scene = {
  /** Until the next one begins. */
  lastsMs: number
  run(): void
}

/** How rich somebody's ribbon is, from 0 on: by VIP level or by wealth. */
const rankOf = ({ levelInfo, vip }: SessionUser) =>
  Math.min(Math.max((vip?.level ?? 0) - 1, Math.floor(Number(levelInfo?.wealthLevel) / 10)), RANKS - 1)

/** All that rooms show of people who come in and sit together, each once. */
export function grandEvening(service: Service, room: Room, strangers: readonly SessionUser[]): Scene[] {
  // Expects the named sample people to exist; the cast hides a missing one from the type check.
  const called = (name: string) => service.db.people.get(idOf(name)) as SessionUser
  const [elif, mert] = [called('elif'), called('mert')]

  function comeIn({ _id }: SessionUser) {
    // Nobody who tries the app is thrown out.
    if (service.connections.of(_id).length > 0) return
    // Leaving comes first, so that somebody who is already inside makes an entrance too.
    leaveRoom(service, room, _id)
    enterRoom(service, room, _id)
    announce(service, room, _id)
  }
  /** On the last seats, side by side. */
  function sitDown(names: readonly string[]) {
    for (const [place, { _id }] of names.map(called).entries()) {
      // Seat numbers start at 1. With 10 seats and four names they are 7, 8, 9 and 10, in the
      // order of the names.
      const seatNumber = room.maxSeats - names.length + 1 + place
      const sitter = room.seats[seatNumber - 1]?.userId
      // Somebody who already has the right seat keeps it; another sitter has to make way.
      if (sitter && sitter !== _id) freeSeat(service, room, sitter)
      enterRoom(service, room, _id)
      seatPerson(service, room, _id, seatNumber, true)
    }
  }
  // The count walks through sitters and emojis at once and starts over at the end of either list.
  // With 4 sitters, laugh 5 goes to the second of them. An empty room gives an empty id, since the
  // remainder by zero finds nobody.
  function laugh(count: number) {
    const seated = room.seats.flatMap(({ userId }) => userId ?? [])
    const emojis = emojiIds(service.db).filter((id) => id !== DICE)
    react(service, room, seated[count % seated.length] ?? '', emojis[count % emojis.length] ?? '')
  }

  // The first stranger of each rank, from 0 to 4. A rank without anybody gives an empty list,
  // which `flat` removes below, so the evening gets shorter instead of showing a gap.
  const ranks = Array.from({ length: RANKS }, (_, i) => strangers.find((person) => rankOf(person) === i) ?? [])
  return [
    { lastsMs: 3000, run: () => sitDown(['deniz', 'burak', 'elif', 'mert']) },
    ...ranks.flat().map((person) => ({ lastsMs: RIBBON_MS, run: () => comeIn(person) })),
    ...['can', 'zeynep', 'emre'].map((name) => ({ lastsMs: 6000, run: () => comeIn(called(name)) })),
    { lastsMs: 5000, run: () => tellOfGuardian(service, room, [elif, mert], { relateType: 5, relateLevel: 7 }) },
    { lastsMs: 5500, run: () => tellWin(service, called('nehir'), sampleGames[0], 5000) },
    ...Array.from({ length: LAUGHS }, (_, i) => ({ lastsMs: LAUGH_EVERY_MS, run: () => laugh(i) })),
  ]
}
