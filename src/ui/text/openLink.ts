import { Linking } from 'react-native'
import { i18n } from '@/i18n/i18n'
import { dialog } from '../sheets/dialog'
import { linkTarget } from './linkParts'

/** In the browser, once the reader has seen where it leads. */
export async function openLink(link: string): Promise<void> {
  const { url, host } = linkTarget(link)
  const t = i18n.bind('components')
  const isWanted = await dialog.ask({
    title: t('openLink.title'),
    message: t('openLink.message', { host }),
    icon: 'link-outline',
    no: t('openLink.no'),
    yes: t('openLink.yes'),
  })
  // Nothing on this phone may be able to open it.
  if (isWanted) await Linking.openURL(url).catch(() => {})
}
