import { ApiError } from '@protocol/apiError'
import { call } from '@/core/calls/call'
import { logger } from '@/core/faults/logger'
import { isRecord } from '@/core/records'
import { currentRoomId, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { closeLaunch, gatherLaunches, launchesOf, moveLaunch, outcomeOf, sampleClaim, sumOf } from './launches'
import { launchVideoPath } from './launchVideoPath'
import { readRocket } from './readRocket'
import type { LaunchStep, RocketLaunch } from './rocketState'

/** No film takes longer. One that never tells its end ends all the same. */
const FILM_MS = 15_000

/** What was said last counts: answers that were asked for before it come too late. */
let latest = {}
export const dropRocketAnswers = (): void => {
  latest = {}
}

/** Takes over the rocket as the server has it. What fails changes nothing. */
export async function refreshRocket(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || signal.aborted) return
  dropRocketAnswers()
  const asked = latest
  const state = await call('GET /voice/rooms/:roomId/rocket', { roomId }).catch(() => undefined)
  if (signal.aborted || asked !== latest || !isRecord(state)) return
  useRoom.setState({ rocket: state.enabled === false || !state.max ? null : readRocket(state) })
}

/** Shows the launches that wait: the film of the highest, then all rewards. */
export async function playLaunch(hasFilm: boolean): Promise<void> {
  useRoom.setState(gatherLaunches)
  const [shown] = useRoom.getState().launches
  const { signal } = visit
  if (shown?.step !== 'waiting') return
  const { key, level } = shown.launch
  useRoom.setState((room) => moveLaunch(room, key, 'waiting', { step: 'film', film: '' }))
  if (!hasFilm) return endFilm(key)

  const stopWaiting = visit.after(FILM_MS, () => endFilm(key))
  const film = await launchVideoPath(level).catch(() => '')
  stopWaiting()
  if (signal.aborted) return
  if (!film) return endFilm(key)
  useRoom.setState((room) => moveLaunch(room, key, 'film', { step: 'film', film }))
  visit.after(FILM_MS, () => endFilm(key))
}

export const endFilm = (key: number): void =>
  useRoom.setState((room) => moveLaunch(room, key, 'film', { step: 'claim', isBusy: false }))

/** However far it has come. Whoever hasn't asked for their reward gets it all the same. */
export function endLaunch(key: number): void {
  const shown = useRoom.getState().launches.find(({ launch }) => launch.key === key)
  useRoom.setState((room) => closeLaunch(room, key))
  if (!shown || shown.step === 'success' || shown.step === 'fail' || (shown.step === 'claim' && shown.isBusy)) return
  for (const { launchId, rewardsEnabled } of launchesOf(shown)) {
    if (rewardsEnabled) askForReward(launchId).catch(() => logger.warn('[rocket] reward not claimed'))
  }
}

// Nobody loses their rewards by leaving before them. Nor when a room ends in the pocket, where nothing is drawn.
visit.onStart(() => {
  visit.signal.addEventListener('abort', () => {
    for (const { launch } of useRoom.getState().launches) endLaunch(launch.key)
  })
})

/** While there are rewards only the server's word ends a claim. Until then it can be repeated, and counts once. */
export async function claimReward(): Promise<void> {
  const { launches, me } = useRoom.getState()
  const [shown] = launches
  const { signal } = visit
  if (shown?.step !== 'claim' || shown.isBusy) return
  const { launch } = shown
  const claim = async ({ launchId, rewardsEnabled, ...about }: RocketLaunch) => {
    try {
      return outcomeOf(await askForReward(launchId), Math.random())
    } catch (error) {
      if (!rewardsEnabled) return outcomeOf(sampleClaim(about, me.id), Math.random())
      if (launchId) throw error
      // Trying again would never help.
      return { step: 'fail' } as const
    }
  }
  const move = (to: LaunchStep) => {
    if (!signal.aborted) useRoom.setState((room) => moveLaunch(room, launch.key, 'claim', to))
  }

  move({ step: 'claim', isBusy: true })
  try {
    // The server gives each once: after a failure all of them are asked for again.
    move(sumOf(await Promise.all(launchesOf(shown).map(claim))))
  } catch (error) {
    move({ step: 'claim', isBusy: false })
    // They may have gone on to another page meanwhile.
    if (!signal.aborted) dialog.fail(error, { until: signal, isNews: useRoomVisit.getState().isMinimized })
  }
}

async function askForReward(launchId: string | null) {
  const roomId = currentRoomId()
  const claim = launchId && (await call('POST /voice/rooms/:roomId/rocket/claim', { roomId }, { launchId }))
  // Neither a yes nor a no.
  if (!isRecord(claim)) throw new ApiError('refused', '')
  return claim
}
