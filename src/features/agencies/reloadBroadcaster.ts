import { readAnew } from '@/core/queryClient'

export const broadcasterKey = (name: string, ...more: string[]) => ['broadcaster', name, ...more]

type Name = 'dashboard' | 'wallet' | 'withdrawals' | 'agency' | 'move'

/** What broadcasters see of their agency and money, wherever it is open. */
export const reloadBroadcaster = (...names: Name[]): Promise<boolean> =>
  readAnew(names.map((name) => broadcasterKey(name)))
