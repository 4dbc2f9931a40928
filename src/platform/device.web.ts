import type { Device } from './device.types'
import { kv } from './storage/kv'

/** Browsers don't tell one device from another, so each keeps a random id. */
async function readId(): Promise<string> {
  const known = await kv.get('deviceId')
  if (known) return known
  // `crypto.randomUUID` is missing where the page came over plain http from another machine.
  const made = [...crypto.getRandomValues(new Uint8Array(16))]
    .map((byte) => byte.toString(16).padStart(2, '0'))
    .join('')
  await kv.set({ deviceId: made })
  return made
}

// One reading for all: two first ones at the same time would make two ids.
let id: Promise<string | null> | undefined

export const device: Device = {
  id: () => {
    id ??= readId().catch(() => null)
    return id
  },
  info: { platform: 'web', osVersion: '', model: '', appVersion: '1.0.0', build: '0' },
}
