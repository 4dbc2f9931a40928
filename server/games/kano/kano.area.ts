/*
 * Keeps one race for each room that has the canoe game open and shows it to the pages of the
 * people there. What pages, robots and the clock bring goes as an event through `change`, which
 * asks the pure rules in race.ts for the next state, sets the alarm for the next phase and sends
 * the news. `waters` finds a race by its room, `waterOf` by the page that watches it. Two robot
 * jobs fill empty seats and paddle for the crowd.
 */
import type { SessionUser } from '@protocol/auth'
import { checkGames } from '../../core/gamesAccess'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { seatOf } from '../../ludo/robots'
import { anyOf, strangersTo } from '../../room/guests'
import { isWelcome } from '../../room/order'
import { bringIn } from '../../room/places'
import { findRoom, type Room } from '../../room/rooms'
import { onRoomNews } from '../../room/tellRoom'
import { addLiveGame, type GamePage } from '../pages/gameLine'
import { changeRace, MOST, newRace, placesOf, type Race, type RaceEvent, TRACK } from './race'

/** So often pages hear of strokes. */
const NEWS_MS = 100

/**
 * `race` is replaced and never altered in place, so comparing references tells whether anything
 * happened. `callOff` cancels the alarm for `until`, and `timer` is set while news of strokes is
 * waiting.
 */
type Water = { race: Race; pages: Set<GamePage>; callOff: () => void; timer?: NodeJS.Timeout }

/** The canoe race of a room: everybody in it sees the same water. */
export const area: Area = (service) => {
  const { bots, clock, db } = service
  const waters = new Map<string, Water>()
  const waterOf = new Map<GamePage, Water>()

  function tell(water: Water) {
    // Strokes set a timer only where none is set, so without this the first news of strokes would
    // be the last.
    water.timer = undefined
    const { phase, until, paddlers } = water.race
    const places = placesOf(water.race)
    // Pages get the time left instead of a moment, so their clocks needn't agree with the
    // service's: 3 seconds into a wait of 8 they hear 5000.
    const message = {
      type: 'race',
      phase,
      leftMs: until === null ? null : Math.max(0, until - clock.now()),
      track: TRACK,
      most: MOST,
      paddlers: paddlers.map(({ uid, strokes }) => ({
        uid,
        ...seatOf(db, uid),
        strokes,
        place: places.indexOf(uid) + 1,
      })),
    }
    for (const page of water.pages) page.say({ ...message, me: page.user._id })
  }

  function change(water: Water, event: RaceEvent) {
    const before = water.race
    water.race = changeRace(before, event, clock.now())
    // The rules hand back the same object for an event that changes nothing, such as a second join
    // or a stroke on the same side. Nobody is told of those.
    if (water.race === before) return
    const { phase, until } = water.race
    // The alarm is set anew only when the deadline moves. A third paddler who joins during the
    // countdown leaves `until` alone, and the running alarm stays.
    if (until !== before.until) {
      water.callOff()
      water.callOff = until === null ? () => {} : clock.at(until, () => change(water, { type: 'time' }))
    }
    // Six people paddle faster than anybody can look.
    if (event.type === 'paddled' && phase === 'on') water.timer ??= setTimeout(() => tell(water), NEWS_MS).unref()
    else tell(water)
  }

  function findWater({ _id }: SessionUser): Water {
    const isOpen = (room: Room) => room.people.has(_id) && db.roomGames.get(room._id)?.url.startsWith('/games/kano/')
    const room = [...db.rooms.values()].find(isOpen) ?? refuse('NOT_IN_ROOM', 'No room of theirs has this game open.')
    // The first page of a room makes its water, and later ones share it. `newRace` can serve all
    // rooms because changes make new objects.
    const water = waters.get(room._id) ?? { race: newRace, pages: new Set(), callOff: () => {} }
    waters.set(room._id, water)
    return water
  }

  addLiveGame(service, 'kano', {
    welcome(page) {
      // This and `findWater` may refuse by throwing, so both come before the page is noted
      // anywhere.
      checkGames(db, page.user, 'fun')
      const water = findWater(page.user)
      water.pages.add(page)
      waterOf.set(page, water)
      tell(water)
    },
    hear(page, { type, side }) {
      const water = waterOf.get(page)
      const uid = page.user._id
      if (!water) return
      if (type === 'join') change(water, { type: 'joined', uid })
      if (type === 'leave') change(water, { type: 'left', uid })
      // The paddler is the page's own user, whatever the message claims. Any side but "left"
      // counts as right.
      if (type === 'paddle') change(water, { type: 'paddled', uid, side: side === 'left' ? 'left' : 'right' })
    },
    leave(page) {
      const water = waterOf.get(page)
      waterOf.delete(page)
      water?.pages.delete(page)
      // The page has been taken out by now, so this asks whether the same person still has another
      // one open. Closing one of two tabs doesn't cost them their canoe.
      const isGone = ![...(water?.pages ?? [])].some(({ user }) => user === page.user)
      // In a race their canoe waits for them: it may be the line that is gone.
      if (water && isGone && water.race.phase !== 'on') change(water, { type: 'left', uid: page.user._id })
    },
  })

  onRoomNews(service, ({ room, event }) => {
    if (event !== 'roomgame:closed' && event !== 'room:closed') return
    // Without this the alarm would go on driving a race that no room has any more. The next
    // opening begins with new water.
    waters.get(room._id)?.callOff()
    waters.delete(room._id)
  })

  /** One of those in the room sits down with whoever waits. Where nobody is, somebody comes. */
  function keepCompany(room: Room, water: Water) {
    const { paddlers, phase } = water.race
    const isAwaited = paddlers.some(({ uid }) => !db.crowd.has(uid))
    // Robots come only where a real person waits, and stop at five canoes, so the sixth seat is
    // left to people.
    if (phase === 'on' || phase === 'over' || !isAwaited || paddlers.length >= MOST - 1) return
    const guests = [...room.people].filter((uid) => db.crowd.has(uid))
    const uid = anyOf(guests.filter((guest) => paddlers.every((paddler) => paddler.uid !== guest)))
    if (uid) return change(water, { type: 'joined', uid })
    const stranger = anyOf(strangersTo(service, room))
    // Strangers come only into rooms without a password, and only while a second paddler is
    // lacking. They are just brought in here; a seat is a matter for a later round.
    const isOpen = room.password === undefined && paddlers.length < 2
    if (isOpen && stranger && isWelcome(service, room, stranger._id)) bringIn(service, room, stranger._id)
  }
  bots.add(
    () => 1200 + Math.random() * 1800,
    () => {
      for (const [roomId, water] of waters) keepCompany(findRoom(db, roomId), water)
    },
  )
  bots.add(
    () => 130 + Math.random() * 90,
    () => {
      for (const water of waters.values()) {
        // The loop runs over the list as it was at its start, while `change` puts new races in its
        // place, so each paddler gets at most one stroke a round. No look at the phase is needed:
        // the rules ignore strokes outside a race.
        for (const { side, uid } of water.race.paddlers) {
          const isTired = Math.random() < 0.12
          if (db.crowd.has(uid) && !isTired) {
            change(water, { type: 'paddled', uid, side: side === 'left' ? 'right' : 'left' })
          }
        }
      }
    },
  )
}
