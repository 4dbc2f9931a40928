import type { Service } from '../core/service'
import { type News, notifyNowAndThen } from '../notifications/notify'
import { queueOf, type StoredLine, type SupportChat } from './chats'
import { isSupporter } from './records'

/** Whoever has the chat before their eyes has read it by then. */
const UNREAD_AFTER_MS = 2000

const forStaff = ({ db }: Service, { _id, userId }: SupportChat, type: string, i18nKey: string): News => ({
  type,
  from: userId,
  i18nKey,
  i18nParams: { name: db.people.get(userId)?.username ?? '' },
  actionData: { action: 'open_staff_hub', tab: 'support', sessionId: _id },
})

/** Of several lines in a row, the last one is told of. */
function unlessRead({ clock }: Service, chat: SupportChat, written: readonly StoredLine[], tell: () => void): void {
  const last = written.at(-1)
  if (!last) return
  clock.at(clock.now() + UNREAD_AFTER_MS, () => {
    const isLast = chat.lines.findLast(({ from, type }) => from === last.from && type !== 'system') === last
    if (isLast && !last.isRead) tell()
  })
}

/** Of many at once, the last one is told of. Whom somebody has taken by then, nobody else needs to hear of. */
export function tellNewcomer(service: Service, chat: SupportChat): void {
  const { clock, db } = service
  clock.at(clock.now() + UNREAD_AFTER_MS, () => {
    if (queueOf(db).at(-1) !== chat) return
    for (const user of db.people.values()) {
      if (!isSupporter(user)) continue
      notifyNowAndThen(service, user._id, forStaff(service, chat, 'support_new', 'supportNew'))
    }
  })
}

export const tellAgent = (service: Service, chat: SupportChat, written: readonly StoredLine[]): void =>
  unlessRead(service, chat, written, () => {
    const news = forStaff(service, chat, 'support_message', 'supportUserMessage')
    if (chat.holder) notifyNowAndThen(service, chat.holder, news)
  })

/** To a colleague who has got the chat from another one. */
export const tellSuccessor = (service: Service, chat: SupportChat): void => {
  const news = forStaff(service, chat, 'support_message', 'supportTransferred')
  if (chat.holder) notifyNowAndThen(service, chat.holder, news)
}

/** The team answers, not one of them. */
export const tellAsker = (service: Service, chat: SupportChat, written: readonly StoredLine[]): void =>
  unlessRead(service, chat, written, () =>
    notifyNowAndThen(service, chat.userId, { type: 'support_reply', i18nKey: 'supportReply' }),
  )
