import type { Bots } from './bots'
import type { Calls } from './calls'
import type { Clock } from './clock'
import type { Connections } from './connections'
import type { Control } from './control'
import type { Db, Seed } from './db'
import type { Events } from './events'
import type { Faults } from './faults'
import type { Push } from './push'

/** What an area of the server is made with. Voice declares its own part. */
export interface Service {
  db: Db
  seed: Seed
  route: Calls['route']
  openRoute: Calls['openRoute']
  onEvent: Events['onEvent']
  push: Push
  control: Pick<Control, 'add'>
  clock: Clock
  faults: Faults
  connections: Connections
  bots: Bots
}

/** Each `NAME.area.ts` exports one as `area`; the server finds it by itself. */
export type Area = (service: Service) => void
