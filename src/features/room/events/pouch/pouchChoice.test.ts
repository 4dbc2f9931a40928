import type { NewPouch, PouchPreset } from '@protocol/pouches'
import { expect, test } from 'vitest'
import { choosePouch, type PouchWish, peopleLabel, pouchOf, readPresets } from './pouchChoice'

const small: PouchPreset = { id: 1, tier: 'normal', amount: 1000, peopleOptions: [5, 10], maxPeople: 50 }
const large: PouchPreset = { id: 2, tier: 'normal', amount: 10_000, peopleOptions: [20] }
const grand: PouchPreset = { id: 3, tier: 'super', amount: 100_000, peopleOptions: [30], allowMessage: true }

test.each<[string, unknown, PouchWish, sent: string, label: string]>([
  ['the smallest comes first', [large, small], {}, 'normal 1000 for 5', '5'],
  ['the most people read the same', [small], { people: 50 }, 'normal 1000 for 50', '28+'],
  ['another amount has people of its own', [small, large], { amount: 10_000, people: 5 }, 'normal 10000 for 20', '20'],
  ['the dear ones carry words', [grand], {}, 'super 100000 for 30: Merhaba', '30'],
  ['another tier begins anew', [small, grand], { tier: 'super' }, 'super 100000 for 30: Merhaba', '30'],
  ['an amount as text', [{ ...small, amount: '1000' }], {}, 'normal 1000 for 5', '5'],
  ['for nobody', [{ ...large, peopleOptions: undefined }], {}, '', '-'],
  ['nothing usable', [null, { id: 4 }, 'x'], {}, '', '-'],
  ['no list', undefined, {}, '', '-'],
])('%s', (_name, presets, wish, sent, label) => {
  const choice = choosePouch(readPresets(presets), wish)
  expect(wordsOf(pouchOf(choice, 'room', '  Merhaba '))).toBe(sent)
  expect(peopleLabel(choice.people, choice.preset)).toBe(label)
})

function wordsOf(pouch: NewPouch | null): string {
  if (!pouch) return ''
  const { tier, amount, people, bannerText } = pouch
  return `${tier} ${amount} for ${people}${bannerText === undefined ? '' : `: ${bannerText}`}`
}
