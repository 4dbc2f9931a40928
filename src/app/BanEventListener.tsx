import { useEffect } from 'react'
import { banEvents } from '@/core/buses'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { resetTo } from '@/core/pages/navigation'
import { exitRoom } from '@/features/visit/roomVisit'
import { i18n } from '@/i18n/i18n'
import { watchBans } from './banNotices'

/** Banned, or signed in elsewhere: out of the app, with an explanation. Refused calls tell of it too. */
export function BanEventListener() {
  useEffect(() => watchBans({ exitRoom, resetTo }), [])

  useSocketEvents({
    'account:banned': ({ device, message }) => {
      const reason = typeof message === 'string' ? message : ''
      banEvents.emit('BAN_DETECTED', {
        type: device ? 'DEVICE_BANNED' : 'ACCOUNT_BANNED',
        message: reason || i18n.t('components:ban.accountMessage'),
      })
    },
  })
  return null
}
