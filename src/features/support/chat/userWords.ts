import type { SupportHours, SupportSession } from '@protocol/support'
import { addDays, dateText, dayKey, msOf } from '@/core/times'
import { useToday } from '@/core/useToday'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import type { SupportLine } from './supportLines'
import type { SupportWords } from './supportView'

type ScreenTexts = Translate<'screens'>

/** "today 09:00", "tomorrow 09:00", "05.03 09:00". '' without a time. */
export function whenLabel(t: ScreenTexts, when: string | undefined, now: number): string {
  const time = dateText(when, 'HH:mm')
  const day = dayKey(when)
  const today = dayKey(now)
  if (!time) return ''
  if (day === today) return t('supportChat.todayAt', { time })
  if (day === addDays(today, 1)) return t('supportChat.tomorrowAt', { time })
  return t('supportChat.dateAt', { date: dateText(when, 'dd.MM'), time })
}

/** What the server tells by a line of its own. */
export function systemText(t: ScreenTexts, { code, content: text = '' }: SupportLine, now: number): string {
  const when = whenLabel(t, text, now)
  const texts: Partial<Record<string, string>> = {
    queued: t('supportChat.sys.queued'),
    queued_offline: when ? t('supportChat.sys.queuedOffline', { when }) : t('supportChat.sys.queuedOfflineNoTime'),
    context_attached: text
      ? t('supportChat.sys.contextAttachedOrder', { order: text })
      : t('supportChat.sys.contextAttached'),
    agent_joined: t('supportChat.sys.agentJoined'),
    transferred: t('supportChat.sys.transferred'),
    closed_staff: t('supportChat.sys.closedStaff'),
    closed_user: t('supportChat.sys.closedUser'),
  }
  return (code && Object.hasOwn(texts, code) && texts[code]) || ''
}

/** What stands above a chat while nobody is there to answer. '' when somebody is, or soon will be. */
export function offHoursText(t: ScreenTexts, hours: SupportHours | null | undefined, now: number): string {
  const { enabled, open, nextOpenAt } = hours ?? {}
  if (!enabled || open) return ''
  if (!nextOpenAt) return t('supportChat.offHoursNoTime')
  return msOf(nextOpenAt) > now ? t('supportChat.offHours', { when: whenLabel(t, nextOpenAt, now) }) : ''
}

/** Below the title: how far the present chat is. */
export function stageText(t: ScreenTexts, session: SupportSession | null): string {
  const position = session?.queuePosition ?? 0
  const texts: Partial<Record<string, string>> = {
    bot: t('supportChat.subBot'),
    queue: position > 0 ? t('supportChat.subQueue', { position }) : t('supportChat.subQueueNoPos'),
    human: t('supportChat.subHuman'),
  }
  return texts[session?.stage ?? ''] ?? t('supportChat.subIdle')
}

/** For whoever asks. */
export function useUserWords(): SupportWords {
  const t = useText('screens')
  const today = msOf(useToday())
  return {
    sending: t('supportChat.sending'),
    failed: t('supportChat.failed'),
    seen: t('supportChat.seen'),
    nameOf: ({ senderId }) =>
      senderId === 'user' ? '' : t(senderId === 'bot' ? 'supportChat.botName' : 'supportChat.agentName'),
    systemText: (line) => systemText(t, line, today),
  }
}
