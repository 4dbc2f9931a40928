import type { Network } from './network.types'

export const network: Network = { subscribe: () => () => {} }
