import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { changeDraft, dropDraft, leaveDraft, markDraft, partyIn, setPoster, usePartyDraft } from './partyDraft'
import { readRules } from './partyForm'

const freed: string[] = []
vi.mock('@/platform/storage/ownFiles', () => ({ ownFiles: { release: (uri: string) => freed.push(uri) } }))

const rules = readRules({ enabled: true, types: [{ key: 'theme', fee: 500 }], durations: [2] })
const poster = (uri: string): PickedFile => ({ uri, name: '', type: 'image/jpeg', size: 1, width: 2, height: 1 })

beforeEach(() => {
  dropDraft()
  freed.length = 0
})

test('a party is complete with its poster, and stays what it was while it is on its way', () => {
  changeDraft({ topic: ' Yaz gecesi ', startAt: 1e12 })
  expect(partyIn(usePartyDraft.getState(), rules)).toBeNull()
  setPoster(poster('a'))
  markDraft('sending')
  changeDraft({ topic: 'Kış gecesi' })
  setPoster(poster('b'))
  expect(partyIn(usePartyDraft.getState(), rules)).toMatchObject({ topic: 'Yaz gecesi', poster: { uri: 'a' } })
  expect(freed).toEqual(['b'])
})

test.each<[Parameters<typeof markDraft>[0], string]>([
  ['written', ' Yaz gecesi '],
  ['sending', ' Yaz gecesi '],
  ['published', ''],
])('whoever leaves a party that is %s finds "%s" later, and the next person nothing', (state, topic) => {
  changeDraft({ topic: ' Yaz gecesi ', startAt: 1e12 })
  setPoster(poster('a'))
  markDraft(state)
  leaveDraft()
  expect([usePartyDraft.getState().topic, freed]).toEqual([topic, topic ? [] : ['a']])

  authEvents.emit('AUTH_LOGOUT')
  expect(usePartyDraft.getState()).toMatchObject({ topic: '', poster: null, state: 'written' })
})
