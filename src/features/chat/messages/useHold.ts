import { useText } from '@/i18n/useText'
import { spokenActions } from '@/platform/screen/spokenActions'
import { useLinkActions } from '@/ui/text/useLinkActions'

/** So long must a message be held for its menu. */
const HOLD_MS = 300

/** Props of what opens a message's menu when it is held. Screen readers offer the menu by its name, and the addresses in `text`. */
export function useHold(onLongPress: (() => void) | undefined, text = '') {
  const t = useText('components')
  const links = useLinkActions(text)
  const menu = onLongPress ? [{ name: 'longpress', label: t('chatDetail.messageMenu'), run: onLongPress }] : []
  return { delayLongPress: HOLD_MS, onLongPress, ...spokenActions([...menu, ...links]) }
}
