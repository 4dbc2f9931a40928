import { useRoom } from '@/features/visit/useRoom'
import { dismissToast, useToasts } from './toasts'

// Whoever begins to hide is no longer named at the top of the room either.
useRoom.subscribe(({ hidden }, before) => {
  if (hidden === before.hidden) return
  const ids = hidden.map(({ id }) => id)
  for (const { id, sender } of useToasts.getState().toastQueue) if (ids.includes(sender._id)) dismissToast(id)
})
