import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import { dialog } from '@/ui/sheets/dialog'
import { staffFailed } from './staffNotices'

const taken = new ApiError('refused', 'Bu ad alınmış.', { error: 'USERNAME_EXISTS' })

test.each<[string, ApiError, Record<string, string> | undefined, string]>([
  ["the service's own words, not what whoever wants the name would read", taken, undefined, 'Bu ad alınmış.'],
  ["the page's words first", taken, { USERNAME_EXISTS: 'Ad dolu' }, 'Ad dolu'],
  ['a bare code', new ApiError('refused', 'SOLD_OUT', { error: 'SOLD_OUT' }), undefined, 'İşlem başarısız'],
  ['no answer', new ApiError('network', '', { error: 'NO_ANSWER' }), undefined, 'No answer came.'],
])('a failure is told to the staff: %s', (_name, error, texts, said) => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  staffFailed(error, { texts })
  expect(tell.mock.lastCall?.[0].message).toContain(said)
})
