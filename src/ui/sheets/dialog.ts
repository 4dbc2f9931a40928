import { ApiError } from '@protocol/apiError'
import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { colors } from '../theme'
import { showNotice, unreadNotice } from './alertStore'
import { type FailureTexts, failureText, isSilent, isUnanswered } from './failureText'
import { type Arrival, alertNotice, confirmNotice, type Notice, type NoticeLook } from './notice'
import { type Choice, openQuestion, type Prompt } from './questionStore'

export type Question = { title: string; message?: string; yes?: string; no?: string; danger?: boolean } & NoticeLook &
  Arrival &
  Pick<Notice, 'art' | 'more'>

type News = { title: string; message?: string; tone?: keyof typeof tones; ok?: string } & NoticeLook &
  Arrival &
  Pick<Notice, 'art'>

const tones = {
  info: { icon: 'information-circle-outline', iconColor: colors.primary },
  success: { icon: 'checkmark-circle-outline', iconColor: colors.success },
  warning: { icon: 'alert-circle-outline', iconColor: colors.warning },
  error: { icon: 'close-circle-outline', iconColor: colors.error },
} satisfies Record<string, NoticeLook>

/** When each notice has been read. */
const told = new WeakMap<Notice, Promise<void>>()

/** Notices and questions from anywhere, also outside widgets. They wait for each other, and each gives an answer. */
export const dialog = {
  /** Whatever isn't "yes" gives false. */
  ask: async (question: Question): Promise<boolean> => (await dialog.decide(question)) === true,

  /** For a "no" that does something: null when neither button was pressed. */
  decide({ yes, no, danger, isNews, until, art, more, ...question }: Question): Promise<boolean | null> {
    return new Promise((resolve) => {
      const notice = confirmNotice({
        ...question,
        cancelText: no,
        confirmText: yes,
        confirmDestructive: danger,
        onCancel: () => resolve(false),
        onConfirm: () => resolve(true),
      })
      showNotice({ ...notice, isNews, until, art, more, onUnanswered: () => resolve(null) })
    })
  },

  /** Ends when the notice is gone, whatever took it away. Ten calls that fail alike are told once. */
  tell(news: News): Promise<void> {
    const same = unreadNotice(news)
    return (same && told.get(same)) ?? tellAnew(news)
  },

  /** Says what went wrong; nothing when the caller gave up or the session ended. */
  async fail(error: unknown, options: { title?: string } & FailureTexts & NoticeLook & Arrival = {}): Promise<void> {
    if (isSilent(error)) return
    // Refusals are part of life, anything else is a fault of ours.
    if (!(error instanceof ApiError)) logger.error(error)
    const { icon, iconColor, isNews, until } = options
    // "Failed" is only what somebody said no to.
    const title = (!isUnanswered(error) && options.title) || i18n.t('messages.error')
    await dialog.tell({ title, message: failureText(error, options), tone: 'error', icon, iconColor, isNews, until })
  },

  /** One of several. Null when the list was closed without a choice. */
  choose: <Key extends string>(choice: Omit<Choice<Key>, 'kind'>): Promise<Key | null> =>
    openQuestion({ kind: 'choose', ...choice }),

  /** A text. Stays open, showing the failure, until `submit` went through. Null when it was closed before. */
  prompt: (prompt: Omit<Prompt, 'kind'>): Promise<string | null> => openQuestion({ kind: 'prompt', ...prompt }),
}

function tellAnew({
  tone = 'info',
  icon = tones[tone].icon,
  iconColor = tones[tone].iconColor,
  ok,
  isNews,
  until,
  outlivesSession,
  art,
  ...words
}: News): Promise<void> {
  let end = () => {}
  const ended = new Promise<void>((resolve) => {
    end = resolve
  })
  const buttons = ok ? [{ text: ok, onPress: end }] : undefined
  const notice = alertNotice({ ...words, icon, iconColor, buttons, onClose: end })
  told.set(showNotice({ ...notice, isNews, until, outlivesSession, art, onUnanswered: end }), ended)
  return ended
}
