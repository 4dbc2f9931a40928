/*
 * Runs the decision hook outside React and checks the exact order of what follows a press. Each
 * mocked part (sending, loading, the `ended` callback, notices, reading one's rights) adds a word
 * to the shared `steps`, and a test compares that list as a whole. The list is emptied before each
 * test, so a step that comes late or twice shows as a difference.
 */
import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { type Deed, useDecisions } from './useDecisions'

// Without a widget around it, one runner takes the place of its state.
const { useAction } = vi.hoisted(() => ({ useAction: vi.fn() }))
vi.mock('@/ui/useAction', () => ({ useAction }))
// Without `run` or `arg` here, only deeds that aren't `isPaid` can be decided in these tests.
vi.mock('@/features/wallet/useSpend', () => ({ useSpend: () => ({}) }))
vi.mock('@/core/refreshUser', () => ({ refreshUser: () => step('read own rights') }))

const steps: string[] = []
const step = (name: string) => {
  steps.push(name)
}

beforeEach(() => {
  steps.length = 0
  // A new runner for each test, so that nothing still under way in one can block the next.
  const start = createRunner<unknown, unknown>(() => {})
  useAction.mockImplementation((options) => ({ run: (arg: unknown) => start(options, arg) }))
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ title, message }) => step(`${title}: ${message}`))
})

const answer = (isYes: boolean) => vi.spyOn(dialog, 'ask').mockResolvedValue(isYes)
/**
 * A timer fires after the promise steps already queued, so the mocked question, request and load
 * are through by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

const reject = (send: () => unknown): Deed<string> => ({
  ask: (row) => ({ title: `Reject ${row}?` }),
  send: async (row, reason) => {
    step(`send ${row} ${reason}`)
    return send()
  },
  done: 'Rejected',
})

const fail = (kind: ApiError['kind'], status?: number) => () => {
  throw new ApiError(kind, 'Sorry', { status })
}

// The reason goes in as " spam " and is sent as "spam". A "no" doesn't even call `ended`, and a
// load comes before the notice in both outcomes.
test.each<[string, boolean, () => unknown, string[]]>([
  ['a "no" sends nothing', false, () => {}, []],
  ['a success is told, and the page loads anew', true, () => {}, ['send A spam', 'load', 'closed', 'Tamam: Rejected']],
  ['what was typed stays after a refusal', true, fail('refused', 400), ['send A spam', 'load', 'kept', 'Hata: Sorry']],
  ['and after a lost answer', true, fail('network'), ['send A spam', 'load', 'kept', 'Error: Sorry']],
  ['they may no longer', true, fail('refused', 403), ['send A spam', 'load', 'kept', 'Hata: Sorry', 'read own rights']],
])('%s', async (_name, isYes, send, expected) => {
  answer(isYes)
  const desk = useDecisions(() => step('load'))
  desk.decide('1', 'A', reject(send), ' spam ', (isDone) => step(isDone ? 'closed' : 'kept'))
  await settle()
  expect(steps).toEqual(expected)
})

// B is decided while A is still under way and is dropped, not queued.
test('one card after the other', async () => {
  answer(true)
  const desk = useDecisions(() => {})
  const deed = reject(() => {})
  desk.decide('1', 'A', deed)
  desk.decide('2', 'B', deed)
  await settle()
  expect(steps).toEqual(['send A ', 'Tamam: Rejected'])
})
