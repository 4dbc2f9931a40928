import { untilConnected } from '@/core/connection/untilConnected'
import { useText } from '@/i18n/useText'
import { useAlert } from '@/ui/sheets/AlertProvider'
import { errorText, isBehind, isOffline } from '../l106'
import { ludoNotice } from '../ludoColors'

export type Reply = { ok: boolean; error?: string }

/** Waits for what was asked at the table, and says why it was refused. */
export function useRefusals(onRecharge?: () => void): (asked: Promise<Reply | null>) => Promise<void> {
  const t = useText('screens')
  const { showAlert } = useAlert()
  return async (asked) => {
    const reply = await asked
    if (!reply || reply.ok || isBehind(reply.error)) return
    const message = errorText(t, reply)
    if (reply.error !== 'INSUFFICIENT_BALANCE') {
      const until = isOffline(reply.error) ? untilConnected() : undefined
      showAlert({ ...ludoNotice, title: t('ludo106.title'), message, icon: 'alert-circle-outline', until })
      return
    }
    const buttons = onRecharge && [
      { text: t('ludo106.cancel'), style: 'cancel' as const },
      { text: t('ludo106.recharge'), onPress: onRecharge },
    ]
    showAlert({ ...ludoNotice, title: t('ludo106.err.balanceTitle'), message, icon: 'wallet-outline', buttons })
  }
}
