import type { StoreItem } from '@protocol/mall'
import { getUserId } from '@protocol/rules/roomRoles'
import { useEffect, useEffectEvent } from 'react'
import { serverNow } from '@/core/serverClock'
import { hasRunOut } from '@/features/mall/holdings'
import { useRoom } from '@/features/visit/useRoom'
import { DEFAULT_LOOK, type ThemeChange } from './useThemeChange'

/** Takes a theme off the room that its owner no longer has. Nobody is told: the room shows it. */
export function useResetWhenRunOut(themes: readonly StoreItem[] | undefined, { run }: ThemeChange): void {
  const look = useEffectEvent(() => {
    const { theme, room, me } = useRoom.getState()
    // What a co-owner once had says nothing about the owner's.
    if (getUserId(room?.host) !== me.id) return
    const worn = themes?.find(({ _id }) => _id === theme?._id)
    if (worn && hasRunOut(worn, serverNow())) run(DEFAULT_LOOK)
  })
  useEffect(() => {
    if (themes) look()
  }, [themes])
}
