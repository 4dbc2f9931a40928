import { expect, test } from 'vitest'
import { networkNews } from './networkNews'

const lost = 'network.noInternet'
const back = 'network.backOnline'

test.each<[string, boolean[], (string | null)[]]>([
  ['a start offline is told, and the return', [false, true], [lost, back]],
  ['a start online is not, a later loss is', [true, false], [null, lost]],
  ['the same report again says nothing new', [false, false, true, true], [lost, null, back, null]],
])('%s', (_name, reports, told) =>
  expect(reports.map((now, i) => networkNews(reports[i - 1] ?? null, now))).toEqual(told),
)
