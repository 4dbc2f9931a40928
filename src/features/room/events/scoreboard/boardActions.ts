import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import { canOpenScoreboard } from '../roomModes'
import { hasPointsToLose, plannedRound, type RoundPlan } from './scoreboardState'

const t = i18n.bind('liveRoom')

export const refreshBoard = (): boolean => emitSocketEvent('scoreboard:get', { roomId: currentRoomId(), v: 2 })

/** False: it can't be now, and that was said. */
export function startRound(plan: RoundPlan): boolean {
  const { clearMode, minutes } = plan
  // A co-owner may have prepared a battle since the sheet was opened.
  if (!isOnline() || !canOpenScoreboard()) return false
  emitSocketEvent('scoreboard:start', { roomId: currentRoomId(), clearMode, durationMinutes: minutes })
  useRoom.setState({ lastRound: plan })
  void showRulesOnce()
  return true
}

export const restartRound = (): boolean => startRound(plannedRound(useRoom.getState()))

/** Asks first. False: it goes on. */
export async function stopCounting(): Promise<boolean> {
  if (!(await isSure(t('scoreboard.popupClose')))) return false
  // It may have ended by itself meanwhile.
  const isRunning = useRoom.getState().scoreboard?.status === 'running'
  return !isRunning || send('scoreboard:stop')
}

export const closeBoard = (): boolean => send('scoreboard:close')

export async function closeBoardAfterAsking(): Promise<void> {
  if (await isSure(t('scoreboard.popupEnd'))) closeBoard()
}

/** Whoever would lose points by leaving is asked. */
export async function mayLosePoints(): Promise<boolean> {
  if (!hasPointsToLose(useRoom.getState())) return true
  return isSure(t('scoreboard.leaveRoomTip'), { yes: t('scoreboard.leaveAnyway'), danger: true })
}

const send = (event: 'scoreboard:stop' | 'scoreboard:close'): boolean =>
  isOnline() && emitSocketEvent(event, { roomId: currentRoomId() })

/** The question goes with the visit it belongs to. */
const isSure = (message: string, { yes = t('scoreboard.confirm'), danger = false } = {}): Promise<boolean> =>
  dialog.ask({ title: t('scoreboard.title'), message, yes, no: t('scoreboard.cancel'), danger, until: visit.signal })

const SEEN = 'sb_rules_seen'

/** Once per device. */
async function showRulesOnce(): Promise<void> {
  const { signal } = visit
  // Without a storage they show again next time.
  if (await kv.get(SEEN).catch(() => null)) return
  if (signal.aborted) return
  roomLayers.open('scoreboardRules')
  await kv.set({ [SEEN]: '1' }).catch(() => {})
}
