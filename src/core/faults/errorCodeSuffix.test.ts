import { expect, test } from 'vitest'
import { errorCodeSuffix } from './errorCodeSuffix'

test.each<[unknown, string]>([
  [{ code: 'YV-N01' }, '\n\nKod: YV-N01'],
  [{ code: 'YV-N01', requestId: 'abc' }, '\n\nKod: YV-N01 · #abc'],
  [{ code: 'YV-N99', requestId: 7 }, '\n\nKod: YV-N99'],
  [{ code: 'NETWORK', requestId: 'abc' }, ''],
  [{ code: 5 }, ''],
  [null, ''],
])('%o', (error, suffix) => expect(errorCodeSuffix(error)).toBe(suffix))
