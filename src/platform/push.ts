import type { Push } from './push.types'

/** Push messages come to Android only. */
export const push: Push = {
  isAvailable: false,
  requestPermission: async () => false,
  nameChannel: async () => {},
  getToken: async () => null,
  deleteToken: async () => {},
  listen: () => () => {},
}
