/*
 * Connects the battles to the host's commands, to gifts and to what happens in rooms. Commands
 * prepare, start and cancel, gifts bring points, and news of a closed room or a departed preparer
 * clears up.
 */
import type { Area } from '../../core/service'
import { hostCommands } from '../hostCommands'
import { onGift } from '../onGift'
import { seatNumberOf } from '../seats/seats'
import { onRoomNews } from '../tellRoom'
import { addBattlePoints, cancelBattle, cancelPreparation, dropBattle, prepareBattle, startBattle } from './battles'

/** Red against blue, by what people on seats are given. */
export const area: Area = (service) => {
  const { db, seed } = service
  const onCommand = hostCommands(service)
  seed('battles', () => new Map())

  onCommand('battle:prepare', (room, plan, { _id }) => prepareBattle(service, room, plan, _id))
  onCommand('battle:start', (room, plan, { _id }) => startBattle(service, room, plan, _id))
  onCommand('battle:prepare_cancel', (room) => cancelPreparation(service, room))
  onCommand('battle:cancel', (room) => cancelBattle(service, room))

  // The seat is looked up when the gift arrives, so points follow the recipient's present seat.
  onGift(service, ({ room, from, to, diamonds }) =>
    addBattlePoints(service, room, seatNumberOf(room, to._id), diamonds, { from: from._id, to: to._id }),
  )
  onRoomNews(service, ({ room, event }) => {
    const battle = db.battles.get(room._id)
    // This also stops the battle's timer, which would otherwise fire for a closed room.
    if (event === 'room:closed') dropBattle(db, room)
    // Nobody is left who could start it.
    if (event === 'room:user_left' && battle && !battle.fight && !room.people.has(battle.by)) {
      cancelPreparation(service, room)
    }
  })
}
