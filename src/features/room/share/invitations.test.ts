/*
 * Checks which answers count as a delivered invitation, and which error comes out when there is
 * none. `askBare` is replaced: it notes what it was asked in `sent` and answers from a table by
 * friend id.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Invitation, sendInvitations, toggleFriend } from './invitations'

type Sent = { recipientId: string; message: string; tempMessageId: string }

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted too.
 */
const { answers, sent } = vi.hoisted(() => ({ answers: {} as Record<string, unknown>, sent: [] as Sent[] }))
vi.mock('@/features/visit/line/askBare', () => ({
  askBare: async (_event: string, data: Sent) => {
    sent.push(data)
    return answers[data.recipientId]
  },
}))

const room = { _id: 'room_1', roomName: 'Çay & Sohbet' }
const choose = (...ids: string[]) => ids.reduce<readonly Invitation[]>(toggleFriend, [])

// The answers stay from one test to the next; each test sets those it needs.
beforeEach(() => {
  sent.length = 0
})

test('only those who have got it count', async () => {
  // The second 'can' takes him out and the third puts him back at the end. Four are asked, and one
  // has `success`.
  Object.assign(answers, { can: { success: true }, ela: null, mert: 'none', selin: { error: 'USER_BLOCKED' } })
  // Whoever is taken out and chosen again comes last.
  expect(await sendInvitations(choose('can', 'ela', 'mert', 'can', 'selin', 'can'), room)).toBe(1)
  expect(sent.map(({ recipientId }) => recipientId)).toEqual(['ela', 'mert', 'selin', 'can'])
  expect(sent[0]?.message).toContain('__ROOM__:room_1?name=%C3%87ay%20%26%20Sohbet')
})

test('when nobody has, it has failed; a second try reaches nobody twice', async () => {
  Object.assign(answers, { can: 'none', selin: 'none' })
  const chosen = choose('can', 'selin')
  await expect(sendInvitations(chosen, room)).rejects.toMatchObject({ kind: 'timeout' })
  answers.selin = { error: 'USER_BLOCKED' }
  await expect(sendInvitations(chosen, room)).rejects.toMatchObject({ kind: 'refused' })

  // Two tries with two friends give four keys in the order a, b, a, b.
  const keys = sent.map(({ tempMessageId }) => tempMessageId)
  expect(keys).toEqual([...keys.slice(0, 2), ...keys.slice(0, 2)])
  expect(new Set(keys).size).toBe(2)
})
