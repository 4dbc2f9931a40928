import type { SessionUser } from '@protocol/auth'
import type { Area } from '../core/service'
import { isOpen, queueOf, type SupportChat } from './chats'
import { answer, anybody, askForHelp } from './crowd'
import { change, close, markRead } from './desk'
import { isSupporter } from './records'

const STEP_MS = 3000
const PATIENCE_MS = 10_000
/** So long the person who asked has time to say something. */
const SILENCE_MS = 10_000
const FAREWELL_MS = 25_000
/** More of them would leave nothing to do for those who try the staff's pages. */
const MOST_WAITING = 5

/** What a simulated colleague says, one after the other. */
const steps = [
  'Merhaba, hemen bakıyorum.',
  'Kontrol ettim, şimdi düzelmiş olmalı. Bir daha dener misin?',
  'Yardımcı olabildim mi?',
]

/** One of the staff answers whoever has waited, and simulated people ask for help now and then. */
export const area: Area = (service) => {
  const { bots, clock, connections, db } = service
  /** What a simulated colleague has taken. All other chats belong to people who try things. */
  const taken = new Map<SupportChat, SessionUser>()

  /** Nobody is signed in as this one. */
  const isSimulated = ({ _id }: SessionUser) => connections.of(_id).length === 0

  function say(chat: SupportChat, staff: SessionUser, text: string): void {
    markRead(service, chat, 'staff')
    answer(service, chat, staff, text)
  }

  function goOn(chat: SupportChat, staff: SessionUser): void {
    const lines = chat.lines.filter(({ type }) => type !== 'system')
    const [last] = lines.slice(-1)
    const said = lines.findLast(({ from }) => from === 'staff')?.text ?? ''
    // Whoever says that it didn't help gets another answer.
    const next = steps[steps.indexOf(said) + 1] ?? (last?.from === 'user' ? steps[1] : undefined)
    const isSilent = clock.now() - (last?.at ?? 0) > (next ? SILENCE_MS : FAREWELL_MS)
    if (next && (isSilent || last?.from === 'user')) say(chat, staff, next)
    else if (isSilent) change(service, chat, () => close(service, chat, 'staff'))
  }

  bots.add(
    () => STEP_MS,
    () => {
      for (const [chat, staff] of taken) {
        if (isOpen(chat) && chat.holder === staff._id && isSimulated(staff)) goOn(chat, staff)
        else taken.delete(chat)
      }
      const waiting = queueOf(db).find(({ queuedAt = 0 }) => clock.now() - queuedAt > PATIENCE_MS)
      const staff = [...db.people.values()].find((user) => isSupporter(user) && isSimulated(user))
      if (!waiting || !staff || taken.size > MOST_WAITING) return
      say(waiting, staff, steps[0] ?? '')
      taken.set(waiting, staff)
    },
  )

  bots.add(
    () => 20_000 + Math.random() * 40_000,
    () => {
      if (queueOf(db).length < MOST_WAITING) askForHelp(service, anybody(service))
    },
  )
}
