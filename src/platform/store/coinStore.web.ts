import type { CoinStore } from './coinStore.types'

const noStore: CoinStore = {
  method: 'google_play',
  isAvailable: () => false,
  connect: async () => false,
  products: async () => [],
  buy: async () => {
    throw new Error('Browsers have no store.')
  },
  held: async () => [],
  onPaid: () => () => {},
  settle: async () => {},
}

/** In browsers only the development server sells coins, and only builds for development know how. */
export const coinStore: CoinStore =
  process.env.EXPO_PUBLIC_DEV === '1' ? require('./standInStore').standInStore : noStore
