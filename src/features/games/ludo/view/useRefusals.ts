import { useText } from '@/i18n/useText'
import { useAlert } from '@/ui/AlertProvider'
import { errorText } from '../l106'

export type Reply = { ok: boolean; error?: string }

/** Somebody was a moment too late, as the table shows. */
const silent = ['NOT_YOUR_TURN', 'BAD_PHASE']

/** Waits for what was asked at the table, and says why it was refused. */
export function useRefusals(onRecharge?: () => void): (asked: Promise<Reply | null>) => Promise<void> {
  const t = useText('screens')
  const { showAlert } = useAlert()
  return async (asked) => {
    const reply = await asked
    if (!reply || reply.ok || silent.includes(reply.error ?? '')) return
    const message = errorText(t, reply)
    if (reply.error !== 'INSUFFICIENT_BALANCE') {
      showAlert({ title: t('ludo106.title'), message, icon: 'alert-circle-outline' })
      return
    }
    const buttons = onRecharge && [
      { text: t('ludo106.cancel'), style: 'cancel' as const },
      { text: t('ludo106.recharge'), onPress: onRecharge },
    ]
    showAlert({ title: t('ludo106.err.balanceTitle'), message, icon: 'wallet-outline', buttons })
  }
}
