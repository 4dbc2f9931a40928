import { i18n } from '@/i18n/i18n'
import { announce } from '@/platform/screen/announce'
import type { ThreadMessage } from '../talk/messageList'
import { spokenIn } from './useSaid'

/** Reads what somebody has just written to those who listen. `name`: where several people write. */
export function sayMessage(message: Omit<ThreadMessage, 'key'>, name?: string): void {
  const t = i18n.bind('components')
  const text = spokenIn(t, message)
  announce(name ? t('chatDetail.said', { name, text }) : text)
}
