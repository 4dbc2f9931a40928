import { expect, test } from 'vitest'
import { dayKey, dayText, hourText } from '@/core/times'
import { timeLabel } from './messageTimes'

const at = (time: Date) => ({ sentAt: time.toISOString() })
const DAY = 86_400_000
const noon = new Date(2026, 2, 5, 12)
const before = (ms: number) => new Date(noon.getTime() - ms)

test.each([
  ['the oldest has its time', noon, undefined, hourText(noon)],
  ['five minutes are no pause', noon, before(300_000), ''],
  ['a little more is one', noon, before(300_001), hourText(noon)],
  ['yesterday is named', before(DAY), undefined, `Yesterday ${hourText(noon)}`],
  ['any other day has its date', before(2 * DAY), undefined, `${dayText(before(2 * DAY))} ${hourText(noon)}`],
])('%s', (_case, sent, older, label) => {
  expect(timeLabel(at(sent), older && at(older), dayKey(noon))).toBe(label)
})

test('a message without a time has no label', () => expect(timeLabel({ sentAt: 'soon' }, undefined)).toBe(''))
