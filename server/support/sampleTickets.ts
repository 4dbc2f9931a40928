/*
 * Turns the texts of ticketTexts into stored tickets, all of them Can's. A question's place in the
 * list decides nearly everything else: its id, age, status, priority and photos. The status then
 * decides how many replies repliesTo cuts from a fixed exchange of three. All times count back
 * from the now that is passed in, so the same now gives the same tickets.
 */
import { idOf } from '../people/samplePeople'
import type { StoredReply, StoredTicket } from './tickets'
import { answers, questions } from './ticketTexts'

const HOUR_MS = 3_600_000
/**
 * The last of three replies comes three hours after its ticket, so with a smaller number here a
 * reply could lie in the future.
 */
const NEWEST_HOURS = 3
const OLDEST_HOURS = 360 * 24

/**
 * Six statuses and three priorities turn together, so each status keeps one priority: resolved is
 * always high, closed always low.
 */
const statuses = ['waiting_user_reply', 'in_progress', 'open', 'resolved', 'waiting_admin_reply', 'closed']
const priorities = ['high', 'medium', 'low']

const photo = (name: string) => `/art/support/${name}.webp`
/**
 * By place in the questions: a receipt for the missing coins, the frozen screen for the second,
 * the cat for the third. Later tickets have none, and reordering the first three questions would
 * give them the wrong pictures.
 */
const photos = [[photo('receipt')], [photo('frozen'), photo('receipt')], ['/art/posts/cat.webp']]

/** How many replies a ticket has by now: a question of the staff, an answer, the solution. */
const replyCounts: Record<string, number> = { waiting_user_reply: 1, waiting_admin_reply: 2, resolved: 3, closed: 3 }

/**
 * Builds the whole exchange and keeps its beginning. A status without a count, such as open, gets
 * no replies, and a category without answers gets empty messages.
 */
function repliesTo(category: string, status: string, at: number): StoredReply[] {
  const [question = '', solution = ''] = answers[category] ?? []
  const all = [
    { staff: idOf('elif'), message: question },
    { message: 'Tabii, hemen yazıyorum. Ekran görüntüsü de ekledim.', photos: [photo('frozen')] },
    // Old ones were answered in nobody's name.
    { staff: '', message: solution },
  ]
  // Replies follow the ticket by one, two and three hours. The reply is spread last, so its own
  // photos win over the empty default.
  return all
    .slice(0, replyCounts[status] ?? 0)
    .map((reply, i) => ({ photos: [], at: at + (i + 1) * HOUR_MS, ...reply }))
}

/** Can has asked a lot, Ayşe nothing yet. */
export const sampleTickets = (now: number): StoredTicket[] =>
  questions.map(([category, subject, message], i) => {
    // Ages grow by a constant factor instead of a constant step, so recent days are dense and old
    // months sparse. With 45 questions the first is 3 hours old, the second about 3.6, the middle
    // one about 161 and the last 8640, which is 360 days. It takes at least two questions, as one
    // alone would divide zero by zero.
    const hours = NEWEST_HOURS * (OLDEST_HOURS / NEWEST_HOURS) ** (i / (questions.length - 1))
    const at = now - hours * HOUR_MS
    const status = statuses[i % statuses.length] ?? ''
    return {
      _id: idOf(`ticket ${i}`),
      userId: idOf('can'),
      at,
      status,
      category,
      subject,
      message,
      priority: priorities[i % priorities.length] ?? '',
      photos: photos[i] ?? [],
      replies: repliesTo(category, status, at),
    }
  })
