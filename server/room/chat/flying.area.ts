import type { Area } from '../../core/service'
import { packsOf, quotaOf } from '../../mall/holdings'
import { sendFlyingSomehow } from '../guests'
import { flyingTerms } from './flying'

const codes = [
  'INSUFFICIENT_BALANCE',
  'COOLDOWN',
  'TOO_LONG',
  'FLYING_OFF',
  'CHAT_LOCKED',
  'MODERATION',
  'FAILED',
] as const

/** Messages that fly over the room, for rights or coins. */
export const area: Area = (service) => {
  const { bots, control, db, faults, push, route, seed } = service
  seed('flying', () => ({ isOn: true, sent: new Map() }))

  route('GET /flying-msg/quota', ({ user }) => ({
    enabled: db.flying.isOn,
    quota: quotaOf(db, user._id, 'flying_msg'),
    ...flyingTerms,
    packs: packsOf(db, 'flying_msg'),
  }))

  control.add({
    area: 'Room extras',
    label: 'Flying messages',
    fields: () => ({ on: db.flying.isOn }),
    run: ({ on }) => {
      db.flying.isOn = on
    },
  })
  control.add({
    area: 'Room extras',
    label: 'Next message in a room',
    // "none": it is sent and paid, but nobody says so.
    fields: () => ({ answer: [...codes, 'empty', 'none'] }) as const,
    run({ answer }) {
      if (answer === 'none') return faults.add('voice:send_message', 1, { kind: 'never' })
      const body = answer === 'empty' ? '' : JSON.stringify({ ok: false, error: answer })
      return faults.add('voice:send_message', 1, { kind: 'instead', status: 200, body })
    },
  })

  bots.add(
    () => 45_000 + Math.random() * 30_000,
    () => {
      for (const room of db.rooms.values()) if (push.inRoom(room._id).length > 0) sendFlyingSomehow(service, room)
    },
  )
}
