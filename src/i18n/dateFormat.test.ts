import { expect, test } from 'vitest'
import { dateFormat } from './dateFormat'

const day = Date.UTC(2026, 5, 4)
const styles = [{ month: 'long' }, { day: 'numeric', month: 'short' }] as const

test.each([
  ['de', 'Juni', '4. Juni'],
  ['ku', 'hezîran', '4 hzr'],
  ['az', 'iyun', '4 iyn'],
] as const)('a day in June in %s', (language, ...expected) => {
  expect(styles.map((style) => dateFormat(language, { ...style, timeZone: 'UTC' })(day))).toEqual(expected)
})
