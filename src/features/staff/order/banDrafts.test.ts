import { expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { ownFiles } from '@/platform/storage/ownFiles'
import { addEvidence, beginBan, changeBan, draftOf, endBan } from './banDrafts'

const photo = (name: string) => ({ uri: name, name, type: 'image/jpeg', size: 1, width: 1, height: 1 })

test('a ban waits for its end, whatever comes late and whoever else is looked at', () => {
  const released: string[] = []
  vi.spyOn(ownFiles, 'release').mockImplementation((uri) => released.push(uri))
  beginBan('can')
  changeBan('can', { note: 'three links' })
  beginBan('zeynep')
  endBan('zeynep')
  // Typed while the pictures were on their way.
  changeBan('can', { days: '7' })
  addEvidence('can', ['a', 'b', 'c', 'd', 'e', 'f'].map(photo))
  expect(draftOf('can')).toMatchObject({
    note: 'three links',
    days: '7',
    evidence: ['a', 'b', 'c', 'd', 'e'].map(photo),
  })
  expect(released).toEqual(['f'])

  endBan('can')
  addEvidence('can', [photo('late')])
  expect(draftOf('can')).toBeUndefined()
  expect(released).toEqual(['f', 'a', 'b', 'c', 'd', 'e', 'late'])

  beginBan('can')
  authEvents.emit('AUTH_LOGOUT')
  expect(draftOf('can')).toBeUndefined()
})
