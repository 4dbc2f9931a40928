/*
 * Checks which nicknames are turned down and for what reason, and what is left of a name without
 * its unseen characters.
 */
import { expect, test } from 'vitest'
import { nicknameProblem, seenName } from './nickname'

// Three fillers are long enough, but nothing of them is seen, and that is asked first: "length",
// not "characters".
test.each<[string, string, ReturnType<typeof nicknameProblem>]>([
  ['three fillers', '\u3164\u3164\u3164', 'length'],
  ['a twin of "ayse"', 'ay\u200bse', 'characters'],
  ['another one', 'ayse\u200d', 'characters'],
  ['a space', 'ay se', 'characters'],
  ['Turkish letters', 'ışıl_ğ', null],
  ['letters that are parted', 'می\u200cخواهم', null],
  ['emojis of several parts', 'ayse❤️\u200d🔥👩\u200d👧', null],
])('a nickname with %s', (_case, name, problem) => expect(nicknameProblem(name)).toBe(problem))

test('names that exist show what can be seen of them', () => {
  expect(['ay\u200bse', 'c\u202ean', '\u3164\u3164', 'Ela ❤️'].map(seenName)).toEqual(['ayse', 'can', '', 'Ela ❤️'])
})
