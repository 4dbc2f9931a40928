import { expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { frontPage } from '@/core/pages/navigation'
import { askOnSheet } from './askOnSheet'
import { useQuestionStore } from './questionStore'

vi.mock('@/core/pages/navigation', () => ({ frontPage: vi.fn() }))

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

test('a sheet that comes late stays away from other pages', async () => {
  vi.mocked(frontPage).mockReturnValueOnce('phone').mockReturnValue('login')
  expect(await askOnSheet(async () => () => null, 'which country?')).toBeNull()
  expect(opened()).toBe(0)
})
