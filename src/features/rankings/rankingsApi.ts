import type { BoardCategory, BoardPeriod, StarPool, StarSide } from '@protocol/rankings'
import { call } from '@/core/calls/call'
import { normalizeBoard } from './boardRows'

export const getLeaderboard = async (category: BoardCategory, period: BoardPeriod) =>
  normalizeBoard(category, period, await call('GET /leaderboard', { category, period }))

export const getWeeklyStarCurrent = () => call('GET /weekly-star/current')

/** Whether the contest runs, and the user's place in it. */
export const getWeeklyStarEntrance = () => call('GET /weekly-star/entrance')

export type StarChoice = { which: 'current' | 'last'; gift: string; side: StarSide; pool: StarPool }

export const getWeeklyStarRanking = (choice: StarChoice) => call('GET /weekly-star/ranking', choice)
