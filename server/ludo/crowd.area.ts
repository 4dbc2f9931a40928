/*
 * A timer seats members of the crowd at waiting tables, and a listener on the table news lets
 * those who play react to what happened. The two halves share nothing but `db.crowd` and `bots`.
 * Reactions go out through `tellTable`, which feeds the same hook the listener hangs on; it
 * answers moves, lost turns and results, so an emoji or a prank doesn't set off another one.
 */
import { showTime } from '@protocol/rules/ludoTimes'
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { settle } from '../wallet/settle'
import { gameOf, type LudoGame, onLudoNews, tellTable, watchersOf } from './games'
import { queueUp, ticketOf } from './matching'
import type { WaitingTable } from './waiting'

const HALF = 0.5

/** Simulated people sit down with whoever waits, and say in emojis what they think of the game. */
export const area: Area = (service) => {
  const { bots, clock, db } = service

  function join({ mode, players, fee }: WaitingTable) {
    const guest = anyOf([...db.crowd.values()])
    // A guest who plays or waits already is passed over and this try is lost; the next tick draws
    // again.
    if (!guest || gameOf(db, guest._id) || ticketOf(db, guest._id)) return
    // As if they had saved up for it.
    settle(service, guest._id, fee, 'topup')
    queueUp(service, guest._id, { mode, players, fee })
  }
  bots.add(
    () => 1500 + Math.random() * 2500,
    () => {
      // A null seat is still free.
      const table = anyOf([...db.ludo.tables].filter(({ seats }) => seats.includes(null)))
      if (table) join(table)
    },
  )

  /** Not each time, and not at once. */
  function show(game: LudoGame, uid: string, emojis: readonly string[], afterMs: number) {
    const emoji = anyOf(emojis)
    // The uid may belong to a real person, who is left to react for themselves.
    if (!emoji || !db.crowd.has(uid) || !bots.isAwake() || Math.random() < HALF) return
    clock.at(clock.now() + afterMs + 500 + Math.random() * 1000, () =>
      tellTable(service, game, 'l106:emoji', { uid, emoji }),
    )
  }
  /** A tomato for whoever has taken their piece. */
  function avenge(game: LudoGame, uid: string, toUid: string, afterMs: number) {
    if (!db.crowd.has(uid) || !bots.isAwake()) return
    clock.at(clock.now() + afterMs + 300 + Math.random() * 700, () =>
      tellTable(service, game, 'l106:prank', { fromUid: uid, toUid, itemId: 'tomato', count: 1 }),
    )
  }
  onLudoNews(service, ({ game, name, data }) => {
    // Without watchers nothing is put on the clock.
    if (watchersOf(service, game).length === 0) return
    if (name === 'l106:moved') {
      const victims = [...(data.kickBacks ?? []), ...(data.prop?.kickBacks ?? [])]
      const shownMs = showTime(name, data)
      // The set lets somebody who loses two pieces in one move react once.
      for (const uid of new Set(victims.map((kick) => kick.uid))) {
        show(game, uid, ['😭', '😡', '😱'], shownMs)
        avenge(game, uid, data.uid, shownMs)
      }
      if (victims.length > 0) show(game, data.uid, ['😎', '😂', '🔥'], shownMs)
    }
    if (name === 'l106:rolled' && data.skip) show(game, data.uid, ['🤔', '😱'], showTime(name, data))
    if (name === 'l106:over') for (const { uid } of data.items ?? []) show(game, uid, ['👏', '👍', '😀'], 0)
  })
}
