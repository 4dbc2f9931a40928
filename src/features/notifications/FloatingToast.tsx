import { useSyncExternalStore } from 'react'
import { navigationRef } from '@/core/pages/navigation'
import { useLiveRoomContext } from '@/features/visit/LiveRoomProvider'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { ToastItem } from './ToastItem'
import { dismissToast, useToasts } from './toasts'

/** The oldest waiting toast, above every page. The inbox shows the same news itself, so there they wait. */
export function FloatingToast() {
  const [toast] = useToasts().toastQueue
  const isInboxOnShow = useIsInboxOnShow()
  if (!toast || isInboxOnShow) return null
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
