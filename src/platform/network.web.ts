import type { Network } from './network.types'

export const network: Network = {
  subscribe(listener) {
    // Browsers know whether there is a network, but hardly any tells which.
    const tell = () => listener({ connected: navigator.onLine, type: navigator.onLine ? 'unknown' : 'none' })
    tell()
    addEventListener('online', tell)
    addEventListener('offline', tell)
    return () => {
      removeEventListener('online', tell)
      removeEventListener('offline', tell)
    }
  },
}
