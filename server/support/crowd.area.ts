import type { SessionUser } from '@protocol/auth'
import type { Area } from '../core/service'
import { anyOf } from '../rooms/guests'
import { isOpen, queueOf, type SupportChat } from './chats'
import { answer, anybody, askForHelp } from './crowd'
import { change, close, markRead, writeAsAsker } from './desk'
import { isSupporter } from './records'

const STEP_MS = 3000
const PATIENCE_MS = 10_000
/** So long nobody says anything until the next step. */
const SILENCE_MS = 20_000
/** More of them would leave nothing to do for those who try the staff's pages. */
const MOST_WAITING = 5

const DID_IT_HELP = 'Yardımcı olabildim mi?'
const answers = [
  'Merhaba, hemen bakıyorum.',
  'Kontrol ettim, şimdi düzelmiş olmalı. Bir daha dener misin?',
  'Anlıyorum. Ekibimize ilettim, birazdan çözülür.',
]

/** One of the staff answers whoever has waited, and simulated people ask for help now and then. */
export const area: Area = (service) => {
  const { bots, clock, connections, db } = service
  /** What a simulated colleague has taken. All other chats belong to people who try things. */
  const taken = new Map<SupportChat, SessionUser>()

  /** Whoever of the staff nobody is signed in as. */
  const colleague = () =>
    [...db.people.values()].find((user) => isSupporter(user) && connections.of(user._id).length === 0)

  function goOn(chat: SupportChat, staff: SessionUser): void {
    const last = chat.lines.findLast(({ type }) => type !== 'system')
    if (!last) return
    const isSilent = clock.now() - last.at > SILENCE_MS
    if (last.from === 'user') {
      markRead(service, chat, 'staff')
      answer(service, chat, staff, anyOf(answers) ?? DID_IT_HELP)
    } else if (last.text !== DID_IT_HELP) {
      if (isSilent) answer(service, chat, staff, DID_IT_HELP)
    } else if (isSilent) {
      change(service, chat, () => close(service, chat, 'staff'))
    }
  }

  bots.add(
    () => STEP_MS,
    () => {
      for (const [chat, staff] of taken) {
        if (isOpen(chat) && chat.holder === staff._id) goOn(chat, staff)
        else taken.delete(chat)
      }
      const waiting = queueOf(db).find(({ queuedAt = 0 }) => clock.now() - queuedAt > PATIENCE_MS)
      const staff = colleague()
      if (!waiting || !staff || taken.size > MOST_WAITING) return
      answer(service, waiting, staff, answers[0] ?? '')
      taken.set(waiting, staff)
    },
  )

  bots.add(
    () => 20_000 + Math.random() * 40_000,
    () => {
      const own = anyOf([...taken.keys()].filter(({ userId }) => db.crowd.has(userId)))
      const thanks = { from: 'user', type: 'text', text: 'Teşekkür ederim 🙏' } as const
      if (own && isOpen(own)) change(service, own, () => writeAsAsker(service, own, [thanks]))
      if (queueOf(db).length < MOST_WAITING) askForHelp(service, anybody(service))
    },
  )
}
