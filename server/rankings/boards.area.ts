import type { Area } from '../core/service'
import { boardFor } from './boards'
import { watchPeriods } from './ends'

/** Who gave and got most today, this week and this month. */
export const area: Area = (service) => {
  const { route } = service
  watchPeriods(service)

  route('GET /leaderboard', ({ user, params }) =>
    boardFor(service, user, params.category as never, params.period as never),
  )
}
