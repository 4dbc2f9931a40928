/*
 * Lets people write tickets to support, read them and reply, and gives the operator a button that
 * answers as the staff. Stored tickets are looked up together with the asking user, so somebody
 * else's ticket is not found. Texts are trimmed by wordsIn and files pass savePhotos before they
 * reach db.tickets or a ticket's replies. The status follows from who wrote last, unless the
 * button sets another.
 */
import { randomUUID } from 'node:crypto'
import { filesUnder } from '../core/forms'
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { idOf } from '../people/samplePeople'
import { sampleTickets } from './sampleTickets'
import { addReply, findTicket, type StoredTicket, ticketRecord, ticketRow, ticketsOf } from './tickets'

const MOST_PHOTOS = 2
const MAX_BYTES = 10 * 1024 * 1024
const LONGEST_SUBJECT = 100
const LONGEST_REPLY = 1000

/** Questions to support in writing, and what the staff says to them. */
export const area: Area = ({ clock, control, db, route, seed }) => {
  seed('tickets', () => sampleTickets(clock.now()))

  route('GET /support/my-tickets', ({ user, params }) => {
    const { rows, pagination } = pageOf(ticketsOf(db, user), params)
    const pages = Math.ceil(pagination.total / (Number(params.limit) || 10))
    return {
      tickets: rows.map((ticket) => ticketRow(db, ticket)),
      pagination: { page: Number(params.page) || 1, pages },
    }
  })
  route('GET /support/:id', ({ user, params }) => ({ ticket: ticketRecord(db, findTicket(db, params.id, user)) }))

  route('POST /support', async ({ user, body }) => {
    const { category = 'other', priority = 'medium' } = body
    const [subject, message] = [wordsIn(body.subject), wordsIn(body.message)]
    if (!subject || !message) refuse('VALIDATION_ERROR', 'A ticket needs a subject and a message.')
    if (subject.length > LONGEST_SUBJECT) refuse('TOO_LONG', `A subject has at most ${LONGEST_SUBJECT} characters.`)
    // The texts are checked before this, so a ticket refused for them has saved no photos. It
    // joins db.tickets once its photos are saved, so no list shows it half done.
    const ticket = {
      ...{ _id: randomUUID(), userId: user._id, at: clock.now(), status: 'open', replies: [] },
      ...{ subject, message, category, priority, photos: await savePhotos(body) },
    }
    db.tickets.unshift(ticket)
    return { ticket: ticketRecord(db, ticket) }
  })

  route('POST /support/:id/reply', async ({ user, params, body }) => {
    // This is the stored ticket itself, not a copy: addReply changes it in place, and the status
    // read after the wait for the photos is the current one.
    const ticket = findTicket(db, params.id, user)
    const message = wordsIn(body.message)
    const photos = await savePhotos(body)
    if (!message && photos.length === 0) refuse('VALIDATION_ERROR', 'A reply needs words or photos.')
    if (message.length > LONGEST_REPLY) refuse('TOO_LONG', `A reply has at most ${LONGEST_REPLY} characters.`)
    // The staff may have closed it while the photos came.
    if (['resolved', 'closed'].includes(ticket.status)) refuse('TICKET_CLOSED', 'This ticket is closed.', 409)
    addReply(ticket, { at: clock.now(), message, photos })
    return { ticket: ticketRecord(db, ticket) }
  })

  control.add({
    area: 'Support',
    label: 'Answer a ticket',
    fields: () => ({
      text: 'Kontrol ettik, jetonların hesabında. 🎉',
      status: ['waiting_user_reply', 'in_progress', 'resolved', 'closed', 'open'] as const,
      isSigned: true,
    }),
    /** The one where something was written last. Without a text, only its status changes. */
    runFor(user, { text, status, isSigned }) {
      // ticketsOf filters into a new array, so sorting it leaves the order of db.tickets alone.
      const [ticket] = ticketsOf(db, user).sort((a, b) => lastMoveOf(b) - lastMoveOf(a))
      if (!ticket) return refuse('TICKET_NOT_FOUND', 'This person has no tickets.', 404)
      if (text) addReply(ticket, { at: clock.now(), message: text, photos: [], staff: isSigned ? idOf('elif') : '' })
      // Has to come after addReply, which sets waiting_user_reply itself: the status picked for
      // the button has the last word.
      ticket.status = status
    },
  })
}

/**
 * A form field may be missing or hold a file; both count as empty, like a text of spaces.
 */
const wordsIn = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

const lastMoveOf = ({ at, replies }: StoredTicket): number => replies.at(-1)?.at ?? at

/**
 * Number and size are checked before the first save. The size is summed over the files: two of 6
 * MB are refused, though either would pass alone. The results keep the order of the files,
 * whichever is saved first.
 */
function savePhotos(form: object): Promise<string[]> {
  const files = filesUnder('attachments', form)
  if (files.length > MOST_PHOTOS) refuse('TOO_MANY_FILES', `At most ${MOST_PHOTOS} photos go together.`)
  const bytes = files.reduce((sum, { content }) => sum + content.length, 0)
  if (bytes > MAX_BYTES) refuse('TOO_LARGE', 'Photos have at most 10 MB together.', 413)
  return Promise.all(files.map((file) => saveFile(file, ['image'])))
}
