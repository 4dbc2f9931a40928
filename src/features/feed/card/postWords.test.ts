import { expect, test } from 'vitest'
import { cutTags, otherTags } from './postWords'

test.each<[string, string, string[], string[], string[]]>([
  ['a tag within the text is a link, whatever its case', 'Bu gece #Müzik!', ['müzik'], ['müzik'], []],
  ['a longer word is another tag', '#party #partyler', ['party'], ['party'], []],
  ['one that the text lacks stands below it', 'selam #a', ['a', 'b'], ['a'], ['b']],
  ['what the service names no tag is text', '#1 oldum', [], [], []],
])('%s', (_case, text, tags, links, others) => {
  const parts = cutTags(text, tags)
  expect(parts.map((part) => part.text).join('')).toBe(text)
  expect([parts.flatMap(({ tag }) => tag ?? []), otherTags(text, tags)]).toEqual([links, others])
})
