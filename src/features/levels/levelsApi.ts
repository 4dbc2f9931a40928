import type { LevelTrack } from '@protocol/levels'
import { type CallOptions, call } from '@/core/calls/call'
import { readMethods, readRewards, readTracks } from './levelRecords'

/** The own levels. */
export const getLevelMe = async () => readTracks(await call('GET /level/me'))

/** What the levels of a track bring. */
export const getLevelRewards = async (track: LevelTrack, options?: CallOptions) =>
  readRewards(await call('GET /level/rewards', { track }, undefined, options))

/** How people earn points on each track. */
export const getLevelConfig = async () => readMethods(await call('GET /level/config'))

/** What the last look has brought stands there until the next answer. */
const kept = { gcTime: Number.POSITIVE_INFINITY }

/** For whatever changes levels: all that is on show is then read again. */
export const levelKeys = { all: ['levels'] }

export const levelsQuery = { queryKey: [...levelKeys.all, 'own'], queryFn: getLevelMe, ...kept }

export const rewardsQuery = (track: LevelTrack) => ({
  queryKey: [...levelKeys.all, 'rewards', track],
  queryFn: () => getLevelRewards(track),
  ...kept,
})

export const methodsQuery = { queryKey: [...levelKeys.all, 'methods'], queryFn: getLevelConfig, ...kept }
