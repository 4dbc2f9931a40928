/*
 * Takes in the errors that apps report and keeps the newest 50, each stamped with the time of the
 * server's clock.
 */
import type { ClientErrorReport } from '@protocol/settings'
import type { Area } from '../core/service'

const KEPT = 50

declare module '../core/db' {
  interface Db {
    clientErrors: (ClientErrorReport & { at: number })[]
  }
}

export const area: Area = ({ clock, db, openRoute, seed }) => {
  seed('clientErrors', () => [])

  openRoute('POST /client-errors', ({ body }) => {
    db.clientErrors.unshift({ ...body, at: clock.now() })
    // The newest stands at index 0, so cutting from index 50 on drops the oldest.
    db.clientErrors.splice(KEPT)
  })
}
