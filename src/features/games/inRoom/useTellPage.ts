import { type RefObject, useEffect } from 'react'
import { useSocket } from '@/core/connection/socket'
import { pause } from '@/core/pause'
import { usePreference } from '@/core/preferences'
import { kv } from '@/platform/storage/kv'
import type { WebPageHandle } from '@/platform/WebPage.types'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { ludoSettings } from './classic/ludoSettings'

/** What a game wants to hear of the app around it. Before its page is there, nobody listens. */
export function useTellPage(page: RefObject<WebPageHandle | null>): void {
  const [hasSound] = usePreference(ludoSettings.sound)
  const { isConnected } = useSocket()
  const isActive = useAppActive()

  useEffect(() => page.current?.call('yvHost.setSound', Number(hasSound)), [page, hasSound])
  useEffect(() => {
    if (isConnected) page.current?.call('yvHost.networkStatus', 1)
  }, [page, isConnected])
  useEffect(() => page.current?.call('yvHost.foreground', Number(isActive)), [page, isActive])
}

const DONE = 'yvGameCacheBust_v2'

/** Earlier versions of the app have left pages behind that no longer fit: on each device, the first game loads twice. */
export function useDropOldPages(page: RefObject<WebPageHandle | null>, isThere: boolean): void {
  useEffect(() => {
    if (isThere) dropOldPages(page).catch(() => {})
  }, [page, isThere])
}

async function dropOldPages(page: RefObject<WebPageHandle | null>): Promise<void> {
  if (await kv.get(DONE)) return
  await kv.set({ [DONE]: '1' })
  await pause(60)
  page.current?.reload(true)
}
