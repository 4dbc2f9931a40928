import { expect, test } from 'vitest'
import { linkParts, linkTarget } from './linkParts'

/** Links stand in brackets. */
const marked = (text: string) =>
  linkParts(text)
    .map((part) => (part.isLink ? `[${part.text}]` : part.text))
    .join('')

test.each([
  ['see www.example.com/a?b=1 there', 'see [www.example.com/a?b=1] there'],
  ['https://example.com', '[https://example.com]'],
  ['a.com and b.org', '[a.com] and [b.org]'],
  ['write to ali@example.com', 'write to ali@[example.com]'],
  ['done.Then', '[done.Then]'],
  ['example.com:8080', '[example.com]:8080'],
  ['(example.com/x).', '([example.com/x).]'],
  ['a.comhttps://b.org/c.net -d.org1', '[a.comhttps]://[b.org/c.net] -[d.org]1'],
  ['3.14 e.g. -no-.com nothing', '3.14 e.g. -no-.com nothing'],
  ['\u2067\u202ehttps://yuvolive.com//moc.live\u202c there', '[https://yuvolive.com//moc.live] there'],
  ['', ''],
])('%s', (text, parts) => expect(marked(text)).toBe(parts))

test.each([
  ['www.example.com/x).', 'https://www.example.com/x', 'example.com'],
  ['HTTPS://Example.com/a', 'HTTPS://Example.com/a', 'example.com'],
])('%s opens', (link, url, host) => expect(linkTarget(link)).toEqual({ url, host }))
