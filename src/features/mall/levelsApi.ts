import { call } from '@/core/call'
import { readTracks } from './levelTracks'

/** The own levels. */
export const getLevelMe = async () => readTracks(await call('GET /level/me'))
