import { useEffect, useEffectEvent } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { dismissToast, pushToast } from '@/features/notifications/toasts'
import { useText } from '@/i18n/useText'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { useLudo } from '../controller/useLudo'
import { IMG } from '../ludoAssets'
import type { LudoTable } from './createTable'
import { isAwaited } from './tableRules'

/**
 * Calls whoever looks at something else when it is their turn. Once: after a missed turn a robot plays for them.
 * `comeBack` brings the table before them.
 */
export function useTurnCall({ controller }: LudoTable, comeBack: () => void): void {
  const t = useText('screens')
  const isSeen = useInFront()
  const isActive = useAppActive()
  const isCalled = useLudo(controller, isAwaited) && isActive && !isSeen
  const call = useEffectEvent(() => {
    const id = `ludo_${controller.getState().gameId}`
    const sender = { profilePicture: IMG.logo }
    pushToast({ id, sender, title: t('ludo106.yourTurn'), message: t('ludo106.title'), open: comeBack })
    return () => dismissToast(id)
  })
  useEffect(() => (isCalled ? call() : undefined), [isCalled])
}
