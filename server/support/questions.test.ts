/*
 * Holds the list of questions to its rules and tries the search with texts as people type them,
 * half words and missing accents included.
 */
import { SUPPORT_TOPICS } from '@protocol/support'
import { expect, test } from 'vitest'
import { categories, suggest } from './questions'

test.each(['en', 'tr'])('in %s every topic has questions, and none is asked twice', (lang) => {
  const all = categories(lang)
  expect(all.map(({ topic }) => topic)).toEqual(SUPPORT_TOPICS)
  const questions = all.flatMap(({ items }) => items.map(({ question }) => question))
  // A question asked twice would make the set smaller. Whoever adds or removes one has to change
  // this number.
  expect(new Set(questions).size).toBe(25)
})

test.each([
  ['coinlerim nerede', 'tr', 'Coinlerim nereye gitti?'],
  ['sifremi unuttum', 'tr', 'Şifremi unuttum'],
  ['PAID no coi', 'en', 'I paid, but got no coins'],
  ['what can I do', 'en', undefined],
  ['xyz', 'en', undefined],
  ['', 'en', undefined],
])('"%s" (%s) suggests: %s', (text, lang, question) => expect(suggest(text, lang)[0]?.question).toBe(question))
