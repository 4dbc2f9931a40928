import type { SessionUser } from '@protocol/auth'
import type { ClientEventName, ClientEvents } from '@protocol/events'
import { Refusal } from '../core/refuse'
import type { Service } from '../core/service'
import { findOwned } from './owners'
import type { Room } from './rooms'

/** For commands whose answer nobody waits for: a refusal goes out as an event, which apps show. */
export function orSayWhy<Result>({ push }: Service, { _id }: SessionUser, run: () => Result): Result {
  try {
    return run()
  } catch (error) {
    if (error instanceof Refusal) {
      push.toUser(_id, 'voice:error', { code: 'ERROR_PERMISSION', message: error.message })
    }
    throw error
  }
}

type HostCommand = Extract<ClientEventName, `battle:${string}` | `scoreboard:${string}`>

/** What only the host and the co-owners of a room may do. */
export const hostCommands =
  (service: Service) =>
  <Name extends HostCommand>(
    event: Name,
    carryOut: (room: Room, data: ClientEvents[Name]['data'], user: SessionUser) => void,
  ) =>
    service.onEvent<HostCommand>(event, (user, data) =>
      orSayWhy(service, user, () =>
        carryOut(findOwned(service.db, data.roomId, user), data as ClientEvents[Name]['data'], user),
      ),
    )
