import { useText } from '@/i18n/useText'
import type { SpokenAction } from '@/platform/screen/spokenActions'
import { linkParts } from './linkParts'
import { openLink } from './openLink'

/** For `spokenActions` of what can be pressed itself: an iPhone's screen reader finds no address in it. */
export function useLinkActions(text: string): SpokenAction[] {
  const t = useText('components')
  const links = new Set(linkParts(text).flatMap((part) => (part.isLink ? [part.text] : [])))
  return [...links].map((link) => ({
    name: link,
    label: `${t('openLink.title')}: ${link}`,
    run: () => void openLink(link),
  }))
}
