import { settingsNow } from '@/core/appSettings'
import { SITE_ADDRESS } from '@/core/config'
import { i18n } from '@/i18n/i18n'
import { shareWords } from '@/ui/shareWords'

export function shareInvitation() {
  const address = SITE_ADDRESS || settingsNow()?.general?.appDownloadLink
  const invitation = i18n.t('screens:settings.invitation')
  return shareWords(address ? `${invitation}\n${address}` : invitation)
}
