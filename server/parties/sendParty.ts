import sharp from 'sharp'
import type { Visitor } from '../room/visitor'

type Wish = { poster?: Uint8Array<ArrayBuffer> | null } & Record<string, unknown>

const HOUR_MS = 3_600_000

/** Announces a party as an app does, for tests: a themed one for 500 coins, in 26 hours, unless it says otherwise. */
export async function sendParty(who: Visitor, topic: string, { poster, ...more }: Wish = {}) {
  const startAt = Date.now() + 26 * HOUR_MS
  const form = new FormData()
  for (const [name, value] of Object.entries({ type: 'theme', topic, startAt, durationHours: 2, ...more })) {
    form.append(name, String(value))
  }
  const blue = sharp({ create: { width: 60, height: 30, channels: 3, background: '#08f' } })
  const file = poster === undefined ? new Uint8Array(await blue.jpeg().toBuffer()) : poster
  if (file) form.append('poster', new Blob([file]), 'poster.jpg')
  return who.send('POST', '/party-square/events', form)
}
