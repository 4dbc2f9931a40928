import type { Push } from './push.types'

/** Push messages come to Android only. */
export const push: Push = {
  isAvailable: false,
  requestPermission: async () => false,
  getToken: async () => null,
  listen: () => () => {},
}
