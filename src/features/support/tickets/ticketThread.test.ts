import type { SupportTicket, TicketReply } from '@protocol/tickets'
import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { categoryOf, threadOf } from './ticketThread'

const can = { username: 'Can', profilePicture: '/can.webp' }
const ticket: SupportTicket = { _id: 't1', message: 'Hallo?', createdAt: '2026-03-07T10:00:00Z', user: can }

test.each<[string, TicketReply, object]>([
  ['own one without a sender', { message: 'Hi' }, { name: 'Can', face: '/can.webp', isStaff: false }],
  ['staff by name', { sender: { username: 'Elif' }, admin: true }, { name: 'Elif', face: undefined, isStaff: true }],
  ['staff without a sender', { isAdminReply: true }, { name: '', face: undefined, isStaff: true }],
  ['photos alone', { attachments: [{ url: '/a.webp' }] }, { message: '', photos: ['/a.webp'] }],
  ['with one of its two times', { createdAt: '2026-03-08T10:00:00Z' }, { time: '2026-03-08T10:00:00Z' }],
  ['without a time', {}, { time: ticket.createdAt }],
])('a reply: %s', (_name, reply, entry) => {
  const [question, answer] = threadOf({ ...ticket, replies: [reply] })
  expect(question).toMatchObject({ name: 'Can', message: 'Hallo?', isStaff: false, time: ticket.createdAt })
  expect(answer).toMatchObject(entry)
})

test('a ticket of which only the id has come', () => {
  const replies = [null as never]
  expect(threadOf({ _id: 't1', replies })).toMatchObject([{ name: 'User', message: '', photos: [] }])
})

test('a ticket without a category, said with null', () => {
  expect(categoryOf(JSON.parse('{ "category": null }'), i18n.bind('screens'))).toBe('')
})
