import type { ScreenCaptureReport } from '@protocol/captures'
import type { Area } from '../core/service'

const KEPT = 20

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    captures: (ScreenCaptureReport & { at: number })[]
  }
}

export const area: Area = ({ clock, db, openRoute, seed }) => {
  seed('captures', () => [])

  // Open: the sign-in page can be captured too.
  openRoute('POST /screen-capture', ({ body }) => {
    db.captures.unshift({ ...body, at: clock.now() })
    db.captures.splice(KEPT)
  })
}
