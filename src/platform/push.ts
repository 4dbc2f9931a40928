import type { Push } from './push.types'

export const push: Push = {
  isAvailable: false,
  requestPermission: async () => false,
  getToken: async () => null,
  listen: () => () => {},
}
