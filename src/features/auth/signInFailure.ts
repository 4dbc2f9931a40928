import { ApiError, type ApiErrorFields } from '@protocol/apiError'
import { resetTo } from '@/core/pages/navigation'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

/** Says why nobody was signed in, and ends when it has been read. `title` names the way that failed. */
export async function tellSignInFailure(error: unknown, title: string): Promise<void> {
  const { error: refusal, code }: ApiErrorFields = error instanceof ApiError ? error : {}
  const isFor = (reason: string) => refusal === reason || code === reason

  if (isFor('DEVICE_BANNED')) resetTo('DeviceBanned')
  else if (isFor('ACCOUNT_BANNED')) {
    await dialog.fail(error, {
      title: i18n.t('auth:errors.accountBanned'),
      fallback: i18n.t('auth:errors.accountBannedGeneric'),
      icon: 'ban-outline',
      withCode: false,
    })
  } else await dialog.fail(error, { title })
}
