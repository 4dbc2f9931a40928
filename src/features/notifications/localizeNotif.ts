import type { AppNotification } from '@protocol/notifications'
import { isRecord, textIn } from '@/core/records'
import { contractWord } from '@/features/agencies/contracts'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { i18n } from '@/i18n/i18n'
import { markBefore } from '@/i18n/isolate'
import type { TextValues } from '@/i18n/textTypes'

/** Title and message in the language of the app. Those that it has no words for show their own. */
export function localizeNotif(notification: Partial<AppNotification>): { title: string; message: string } {
  const title = said(notification, 'title')
  const message = said(notification, 'message')
  const key = textIn(notification, 'i18nKey')
  if (!key) return { title, message }

  const t = i18n.bind('screens')
  const values = valuesFor(key, notification)
  return {
    title: t.named(`notif.${key}.title`, title, undefined, values),
    message: t.named(`notif.${key}.message`, message, undefined, values),
  }
}

/** As the service has put it, running its own way also behind a name from the other side. */
function said(notification: Partial<AppNotification>, part: 'title' | 'message'): string {
  const text = textIn(notification, part) ?? ''
  return markBefore(text) + text
}

function valuesFor(key: string, { sender, i18nParams }: Partial<AppNotification>): TextValues<'screens'> {
  const name = textIn(sender, 'username') ?? textIn(sender, 'fullName') ?? ''
  const values: TextValues<'screens'> = { ...(isRecord(i18nParams) && i18nParams) }
  values.name ||= localizeHiddenName(name) || i18n.t('user')
  const { role, to } = values
  // Roles and contracts come as the server calls them.
  if (role) values.role = (say) => say.named(`creator.roles.${role}.title`, String(role))
  const isContract = key.startsWith('contractChange') && (to === 'free' || to === 'approved')
  return isContract ? { ...values, to: contractWord(to) } : values
}
