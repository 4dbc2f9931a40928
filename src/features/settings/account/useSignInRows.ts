import { go } from '@/core/pages/navigation'
import { textIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import type { Action } from '@/ui/lists/ActionList'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { linkGoogleAccount, tellLinked, tellLinkFailure } from './linkGoogleAccount'

const bindPhone = () => go('PhoneEntry', { mode: 'bind' })

/** The phone number and the Google account that somebody can sign in with. */
export function useSignInRows(): Action[] {
  const t = useText('screens')
  const phone = useSessionUser((user) => textIn(user, 'phoneNumber'))
  // Whatever its origin: the service doesn't say which addresses come from Google.
  const email = useSessionUser((user) => textIn(user, 'email'))
  const linking = useAction({ send: linkGoogleAccount, done: tellLinked, failed: tellLinkFailure })

  const changePhone = async () => {
    const isSure = await dialog.ask({
      title: t('security.changeNumberTitle'),
      message: t('security.changeNumberMessage', { phone }),
      icon: 'swap-horizontal-outline',
      iconColor: colors.warning,
      yes: t('security.changeNumberConfirm'),
      no: t('common:buttons.cancel'),
    })
    if (isSure) bindPhone()
  }

  return [
    {
      label: t('security.number'),
      ...(phone ? bound(phone) : missing(t('security.addNumber'))),
      run: phone ? changePhone : bindPhone,
    },
    {
      label: t('security.gmail'),
      ...(email ? bound(email) : missing(t('security.addGmail'))),
      busy: linking.busy,
      run: email ? undefined : () => linking.run(),
    },
  ]
}

const bound = (value: string) => ({ value: `${value}  ✓`, valueTone: 'success' }) as const
const missing = (value: string) => ({ value, valueTone: 'primary' }) as const
