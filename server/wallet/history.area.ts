import type { GameHistoryRow } from '@protocol/wallet'
import { numberedPage } from '../core/pages'
import type { Area } from '../core/service'

declare module '../core/db' {
  interface Db {
    /** By person, the newest first. */
    playedGames: Map<string, GameHistoryRow[]>
  }
}

/** What moved money, and what was played, page by page. */
export const area: Area = ({ db, route, seed }) => {
  seed('playedGames', () => new Map())

  route('GET /economy/transactions/history', ({ user, params }) => {
    const { rows: transactions, pagination } = numberedPage(db.transactions.get(user._id) ?? [], params)
    return { transactions, pagination }
  })

  route('GET /economy/games/history', ({ user, params }) => {
    const rows = (db.playedGames.get(user._id) ?? []).filter(({ kind }) => !params.game || kind === params.game)
    // Rows that came meanwhile move nothing: the cursor names the last one shown.
    const from = rows.findIndex(({ id }) => id === params.before) + 1
    const shown = rows.slice(from, from + (Number(params.limit) || 20))
    return { rows: shown, next: from + shown.length < rows.length ? (shown.at(-1)?.id ?? null) : null }
  })
}
