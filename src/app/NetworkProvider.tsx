import { type ReactNode, useEffect, useState } from 'react'
import { noteNetwork } from '@/core/calls/outage'
import { NetworkContext } from '@/core/useNetwork'
import { i18n } from '@/i18n/i18n'
import { network } from '@/platform/network'
import { tellBriefly } from '@/platform/tellBriefly'
import { NetworkNotice } from './NetworkNotice'
import { networkNews } from './networkNews'

/** Knows whether the phone is online, and says so when that changes. */
export function NetworkProvider({ children }: { children: ReactNode }) {
  const [isConnected, setIsConnected] = useState(true)
  const [notice, setNotice] = useState('')

  useEffect(() => {
    let before: boolean | null = null
    return network.subscribe(({ connected, type }) => {
      noteNetwork({ type })
      const news = networkNews(before, connected)
      before = connected
      setIsConnected(connected)
      if (news) tellBriefly(i18n.t(news), setNotice)
    })
  }, [])

  return (
    <NetworkContext value={{ isConnected }}>
      {children}
      <NetworkNotice text={notice} onEnd={() => setNotice('')} />
    </NetworkContext>
  )
}
