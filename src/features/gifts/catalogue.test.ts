import { expect, test, vi } from 'vitest'
import { categoriesIn, giftsIn, tabsIn } from './catalogue'

vi.mock('@/core/calls/apiClient', () => ({}))

const usual = ['event', 'hot', 'customized', 'privilege']

test.each<[string, unknown, string[]]>([
  ['known ones first, in their order', { tabs: { privilege: [], flag: [], hot: [] } }, ['hot', 'privilege', 'flag']],
  ['none', { tabs: {} }, usual],
  ['tabs that are null', { tabs: null }, usual],
  ['no answer', undefined, usual],
])('tabs: %s', (_name, answer, tabs) => expect(tabsIn(answer)).toEqual(tabs))

test('only the running categories of events show', () => {
  const winter = { _id: 'winter', name: 'Winter', isActive: true }
  expect(categoriesIn({ tabs: { event: [winter, { _id: 'summer', name: 'Summer' }, null] } })).toEqual([winter])
  expect(categoriesIn({ tabs: { event: 'soon' } })).toEqual([])
})

test.each<[string, unknown, string[]]>([
  ['a record with a list', { gifts: [{ _id: 'rose' }, { id: 'old' }] }, ['rose', 'old']],
  ['a bare list, with things that are none', [{ _id: 'rose' }, { name: 'without an id' }, null], ['rose']],
  ['something else', { gifts: 'many' }, []],
])('gifts: %s', (_name, answer, ids) => expect(giftsIn(answer).map(({ _id, id }) => _id ?? id)).toEqual(ids))

test('one broken price costs nobody the whole list', () => {
  const prices = giftsIn([
    { _id: 'text', coinPrice: '12' },
    { _id: 'none', coinPrice: null },
    { _id: 'odd', coinPrice: {} },
  ])
  expect(prices.map(({ coinPrice }) => coinPrice)).toEqual([12, 0, 0])
})
