import type { RouteData } from '@protocol/routes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { callFamily, getFamilyCallQuota } from '../familyApi'

const t = i18n.bind('liveRoom')

/** One call at a time: each counts, and rings with everybody. */
const start = createRunner<string, RouteData<'POST /family/call'>>(() => {})

/** What was known stays when nothing comes. */
export async function refreshQuota(): Promise<void> {
  const { signal } = visit
  const quota = await getFamilyCallQuota()
  // They may have left the family meanwhile.
  const isKnown = !signal.aborted && useRoom.getState().familyCallQuota !== null
  if (isKnown && quota.reason !== 'NETWORK') useRoom.setState({ familyCallQuota: quota })
}

/** Calls the own family into the room, after a question. */
export function callIntoRoom(close: () => void): void {
  const { room, familyCallQuota } = useRoom.getState()
  const { remaining = 0, limit = 0 } = familyCallQuota ?? {}
  const { signal } = visit
  const title = t('familyCall.title')
  if (!room) return
  if (remaining <= 0) {
    const message = t('familyCall.noneLeft')
    void dialog.tell({ title, message, icon: 'time-outline', iconColor: colors.warning, until: signal })
    return
  }

  close()
  const ask = {
    title,
    message: t('familyCall.confirm', { remaining, limit }),
    icon: 'call-outline',
    iconColor: colors.success,
    no: t('room.cancel'),
    yes: t('familyCall.send'),
    until: signal,
  } as const
  const done = (answer: RouteData<'POST /family/call'>) => {
    const message = t('familyCall.sent', { count: answer?.notified ?? 0 })
    void dialog.tell({ title, message, tone: 'success', until: signal })
  }
  const failed = (error: unknown) =>
    dialog.fail(error, { title: t('room.error'), fallback: t('familyCall.failed'), until: signal })
  void start({ ask, send: callFamily, refresh: refreshQuota, done, failed }, room._id)
}
