import type { GamesConfig } from '@protocol/games'
import { call } from '@/core/calls/call'
import { takeGamesAccess } from '@/core/gamesAccess'
import { refreshUser } from '@/core/refreshUser'

/** The games on offer. Afterwards the stored user tells whether the staff have allowed or forbidden them some. */
export const gamesQuery = {
  queryKey: ['games', 'config'],
  async queryFn(): Promise<GamesConfig> {
    const [config] = await Promise.all([call('GET /games/config'), refreshUser()])
    takeGamesAccess(config)
    return config ?? {}
  },
  gcTime: Number.POSITIVE_INFINITY,
}
