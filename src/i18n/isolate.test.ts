import { expect, test } from 'vitest'
import { markBefore } from './isolate'

const [left, right] = ['\u200e', '\u200f']

test.each([
  ['an Arabic line that begins with a name', 'VIP شكرا لك يا صديقي', right],
  ['an Arabic line', 'شكرا VIP', ''],
  ['an English line that begins with an Arabic name', 'علي is my best friend', left],
  ['an English line', 'Hello 👋', ''],
])('%s', (_name, text, mark) => expect(markBefore(text)).toBe(mark))
