import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { changeDraft, dropDraft, openDraft, requestIn, sendRequest, setPoster, usePartyDraft } from './partyDraft'
import { readRules } from './partyForm'

const sent: { topic: string; key: string; answer: (error?: ApiError) => void }[] = []
vi.mock('../partiesApi', () => ({
  publishParty: ({ topic }: { topic: string }, key: string) =>
    new Promise((resolve, reject) => {
      sent.push({ topic, key, answer: (error) => (error ? reject(error) : resolve({ party: {}, balance: 500 })) })
    }),
}))
const freed: string[] = []
vi.mock('@/platform/storage/ownFiles', () => ({ ownFiles: { release: (uri: string) => freed.push(uri) } }))

const rules = readRules({ enabled: true, types: [{ key: 'theme', fee: 500 }], durations: [2] })
const poster = (uri: string): PickedFile => ({ uri, name: '', type: 'image/jpeg', size: 1, width: 2, height: 1 })
const lost = new ApiError('network', '')
const refused = new ApiError('refused', '', { error: 'QUOTA_FULL', status: 400 })

beforeEach(() => {
  dropDraft()
  for (const list of [sent, freed]) list.length = 0
})

function fillForm() {
  const close = openDraft()
  changeDraft({ topic: ' Yaz gecesi ', startAt: 1e12 })
  setPoster(poster('a'))
  return close
}

/** Presses the button; the server answers like this. */
async function publish(answer?: ApiError) {
  const request = requestIn(usePartyDraft.getState(), rules)
  if (!request) throw new Error('Something is missing')
  const end = sendRequest(request).catch((error) => error)
  sent.at(-1)?.answer(answer)
  return end
}

test('after a lost answer the same party goes out again, whatever was changed; after a refusal a new one', async () => {
  const close = fillForm()
  await publish(lost)
  changeDraft({ topic: 'Kış gecesi' })
  setPoster(poster('b'))
  await publish(new ApiError('refused', '', { status: 502 }))
  await publish(refused)
  changeDraft({ topic: 'Kış gecesi' })
  expect(await publish()).toEqual({ newBalance: 500 })

  const [first, second, third, last] = sent
  expect(sent.map(({ topic }) => topic)).toEqual(['Yaz gecesi', 'Yaz gecesi', 'Yaz gecesi', 'Kış gecesi'])
  expect([second?.key, third?.key, last?.key === first?.key]).toEqual([first?.key, first?.key, false])
  expect(freed).toEqual(['b'])
  close()
})

test.each<[string, ApiError | undefined, string]>([
  ['nothing was sent: the form ends', undefined, ''],
  ['nobody knows whether it arrived: it stays', lost, ' Yaz gecesi '],
  ['it was refused: it ends', refused, ''],
])('leaving when %s', async (_name, answer, topic) => {
  const close = fillForm()
  if (answer) await publish(answer)
  close()
  expect([usePartyDraft.getState().topic, freed]).toEqual([topic, topic ? [] : ['a']])
})

test('who left before the refusal finds the form as it was; the next person finds nothing', async () => {
  const close = fillForm()
  const end = sendRequest(requestIn(usePartyDraft.getState(), rules) as never).catch(() => {})
  close()
  sent[0]?.answer(refused)
  await end
  expect(usePartyDraft.getState()).toMatchObject({ topic: ' Yaz gecesi ', state: 'written', request: null })

  authEvents.emit('AUTH_LOGOUT')
  expect(usePartyDraft.getState()).toMatchObject({ topic: '', poster: null })
})
