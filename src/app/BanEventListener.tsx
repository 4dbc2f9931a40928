import { useEffect } from 'react'
import { resetTo } from '@/core/pages/navigation'
import { exitRoom } from '@/features/visit/roomVisit'
import { watchBans } from './banNotices'

/** Banned, or signed in elsewhere: out of the app, with an explanation. */
export function BanEventListener() {
  useEffect(() => watchBans({ exitRoom, resetTo }), [])
  return null
}
