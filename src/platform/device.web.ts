import type { Device } from './device.types'

export const device: Device = {
  id: async () => null,
  info: { platform: 'web', osVersion: '', model: '', appVersion: '1.0.0', build: '0' },
}
