import { useSyncExternalStore } from 'react'
import { navigationRef } from '@/core/pages/navigation'
import { useLiveRoomContext } from '@/features/visit/LiveRoomProvider'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { useHasNotice } from '@/ui/sheets/alertStore'
import { ToastItem } from './ToastItem'
import { dismissToast, useToasts } from './toasts'

/**
 * The oldest waiting toast, above every page and sheet. Below a notice nobody would see it. The inbox shows the same news
 * itself, so there they wait, but for those of this app alone.
 */
export function FloatingToast() {
  const { toastQueue } = useToasts()
  const isInboxOnShow = useIsInboxOnShow()
  const hasNotice = useHasNotice()
  const toast = isInboxOnShow ? toastQueue.find(({ open }) => open) : toastQueue[0]
  if (!toast || hasNotice) return null
  return (
    <LineBoundary key={toast.id} onFail={() => dismissToast(toast.id)}>
      <ToastItem toast={toast} onDismiss={dismissToast} />
    </LineBoundary>
  )
}

function useIsInboxOnShow(): boolean {
  const route = useSyncExternalStore(onRouteChange, currentRoute)
  const { isRoomActive, isMinimized } = useLiveRoomContext()
  // A room entered from the inbox covers it, and has news of its own.
  const isCovered = isRoomActive && !isMinimized
  return route === 'Notification' && !isCovered
}

const onRouteChange = (listener: () => void) => navigationRef.addListener('state', listener)

const currentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined)
