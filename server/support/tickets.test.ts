/*
 * Takes one ticket through its life on a started server: refused forms, the first message, replies
 * from both sides, and the end set by the staff. The steps build on each other, since later ones
 * use the id and the status that earlier ones left.
 */
import { expect, test } from 'vitest'
import { startForTwo } from '../room/visitor'

/**
 * Photos go under "attachments", the name savePhotos reads.
 */
const formOf = (fields: object, photos: readonly Blob[] = []) => {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  for (const photo of photos) form.append('attachments', photo, 'photo.webp')
  return form
}

test('a ticket goes back and forth between its author and the staff, until it is closed', async () => {
  const { server, ayse, can } = await startForTwo()
  const photo = await (await fetch(`${server.address}art/avatar/can.webp`)).blob()
  const words = { subject: ' Ton ', message: 'Kein Ton', category: 'technical', priority: 'high' }
  const list = (page: number) => can.send('GET', `/support/my-tickets?page=${page}&limit=20`)

  expect((await can.send('POST', '/support', formOf(words, [photo, photo, photo]))).error).toBe('TOO_MANY_FILES')
  expect((await can.send('POST', '/support', formOf({ ...words, message: ' ' }))).error).toBe('VALIDATION_ERROR')
  await can.send('POST', '/support', formOf(words, [photo, photo]))
  // The pages add up to 46 tickets: 45 that were there before and the one just posted. The two
  // refused forms have left none.
  const pages = await Promise.all([1, 2, 3].map(list))
  expect(pages.map(({ data }) => [data.tickets.length, data.pagination])).toEqual([
    [20, { page: 1, pages: 3 }],
    [20, { page: 2, pages: 3 }],
    [6, { page: 3, pages: 3 }],
  ])
  const [newest] = pages.map(({ data }) => data.tickets[0])
  const id = newest._id
  expect(newest).toMatchObject({ subject: 'Ton', status: 'open', replyCount: 0, attachments: [{}, {}] })

  const reply = (fields: object, photos?: Blob[]) => can.send('POST', `/support/${id}/reply`, formOf(fields, photos))
  expect((await reply({ message: '' })).error).toBe('VALIDATION_ERROR')
  expect((await reply({ message: '' }, [photo])).data.ticket.status).toBe('waiting_admin_reply')
  // The photo reply was the latest move, so the button picks this ticket among the 46.
  await server.control.press('Answer a ticket', { person: 'can', text: 'Merhaba' })
  const { ticket } = (await can.send('GET', `/support/${id}`)).data
  expect([ticket.status, ticket.replies]).toMatchObject([
    'waiting_user_reply',
    [
      { sender: { username: 'Can' }, isAdminReply: false },
      { message: 'Merhaba', isAdminReply: true, admin: true },
    ],
  ])

  // An empty text adds no reply, and "resolved" shuts the ticket to its author just as "closed"
  // does.
  await server.control.press('Answer a ticket', { person: 'can', text: '', status: 'resolved' })
  expect((await reply({ message: 'Danke' })).error).toBe('TICKET_CLOSED')
  // The ticket is resolved by now, yet a stranger's reply gets TICKET_NOT_FOUND: findTicket
  // refuses before the status is looked at.
  const foreign = [
    ayse.send('GET', `/support/${id}`),
    ayse.send('POST', `/support/${id}/reply`, formOf({ message: 'Ben' })),
  ]
  expect((await Promise.all(foreign)).map(({ error }) => error)).toEqual(['TICKET_NOT_FOUND', 'TICKET_NOT_FOUND'])
  await server.stop()
})
