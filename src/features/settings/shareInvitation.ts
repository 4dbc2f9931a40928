import { settingsNow } from '@/core/appSettings'
import { SITE_ADDRESS } from '@/core/config'
import { shareWords } from '@/ui/shareWords'

/** The same in every language: friends may speak another one. */
const INVITATION = 'Join me on YuvoLive — the live streaming app! 🎉'

export function shareInvitation() {
  const address = SITE_ADDRESS || settingsNow()?.general?.appDownloadLink
  return shareWords(address ? `${INVITATION}\n${address}` : INVITATION)
}
