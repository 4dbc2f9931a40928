/*
 * Walks through the staff's ticket routes over HTTP with two people: one who wrote a ticket and
 * one who answers support. It lists, tries what must be refused, then replies and settles, and
 * reads the outcome from the author's side. The steps share one ticket, so their order matters.
 */
import { expect, test } from 'vitest'
import { signIn, startForTwo } from '../room/visitor'

test('who answers support sees all tickets, replies and settles them; nobody else does', async () => {
  const { server, can } = await startForTwo()
  const elif = await signIn(server.address, 'elif')
  // Without a status the inner text is empty too, and the address ends without a query.
  const list = async (status = '') =>
    (await elif.send('GET', `/admin/support${status && `?status=${status}`}`)).data.tickets

  const [ticket, ...others] = await list('open')
  // Where the author has replied, it is the staff's turn again.
  expect(new Set([ticket, ...others].map(({ status }) => status))).toEqual(new Set(['open', 'waiting_admin_reply']))
  expect(ticket.user).toMatchObject({ username: 'Can', email: 'can@example.com' })

  const [reply, status] = [`/admin/support/${ticket._id}/reply`, `/admin/support/${ticket._id}/status`]
  // These can run at once because each is refused and so changes nothing that the later steps rely
  // on.
  const refused = await Promise.all([
    can.send('GET', '/admin/support'),
    can.send('POST', reply, { message: 'Ben' }),
    can.send('PUT', status, { status: 'resolved' }),
    elif.send('POST', reply, { message: ' ' }),
    elif.send('PUT', status, { status: 'lost' }),
    elif.send('PUT', '/admin/support/none/status', { status: 'open' }),
  ])
  // `Promise.all` keeps the order of the calls, whichever ends first.
  expect(refused.map(({ error }) => error)).toEqual([
    ...['NO_PERMISSION', 'NO_PERMISSION', 'NO_PERMISSION'],
    ...['VALIDATION_ERROR', 'VALIDATION_ERROR', 'TICKET_NOT_FOUND'],
  ])

  const seenByCan = async () => (await can.send('GET', `/support/${ticket._id}`)).data.ticket
  // The spaces around the words must be gone when the author reads them.
  await elif.send('POST', reply, { message: ' Bakıyorum ' })
  const answered = await seenByCan()
  expect(answered.status).toBe('waiting_user_reply')
  expect(answered.replies.at(-1)).toMatchObject({ message: 'Bakıyorum', admin: true, sender: { username: 'Elif' } })
  await elif.send('PUT', status, { status: 'resolved' })
  expect((await seenByCan()).status).toBe('resolved')
  // Without a status the settled ticket is listed too. The number depends on the tickets there are
  // after the start, so it changes along with the sample data.
  expect(await list()).toHaveLength(45)
  await server.stop()
})
