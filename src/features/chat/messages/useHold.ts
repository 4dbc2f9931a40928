import { useText } from '@/i18n/useText'

/** So long must a message be held for its menu. */
const HOLD_MS = 300

/** Props of what opens a message's menu when it is held. Screen readers offer the menu by its name. */
export function useHold(onLongPress: (() => void) | undefined) {
  const t = useText('components')
  return {
    delayLongPress: HOLD_MS,
    onLongPress,
    accessibilityActions: onLongPress && [{ name: 'longpress', label: t('chatDetail.messageMenu') }],
    onAccessibilityAction: onLongPress,
  }
}
