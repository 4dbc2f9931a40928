import { expect, test } from 'vitest'
import { authEvents } from '@/core/buses'
import { askOnSheet } from './askOnSheet'
import { useQuestionStore } from './questionStore'

const opened = () => useQuestionStore.getState().questions.length
const settled = () => new Promise((resolve) => setTimeout(resolve))

test('a double tap opens one sheet, and none opens for the next person', async () => {
  const first = askOnSheet(async () => () => null, 'who?')
  askOnSheet(async () => () => null, 'who?')
  expect(await first).toBeNull()
  await settled()
  expect(opened()).toBe(1)

  authEvents.emit('AUTH_LOGOUT')
  expect(opened()).toBe(0)
  const late = askOnSheet(async () => () => null, 'who?')
  authEvents.emit('AUTH_LOGOUT')
  expect(await late).toBeNull()
  expect(opened()).toBe(0)
})
