import { expect, test, vi } from 'vitest'
import { addPage, firstPage, type Page } from '@/ui/lists/pagedRows'
import { changeListed, comeOnline, idOfListed, type ListedPerson } from './listedPeople'
import { loadPeople, type Place } from './peoplePages'

const onServer = vi.hoisted(() => [] as (object | null)[])
vi.mock('../usersApi', () => ({
  getUserFollowing: null,
  getUserFriends: null,
  async getUserFollowers(_id: string, page: number, limit: number) {
    const end = page * limit
    const pagination = { hasMore: onServer.length > end, total: onServer.length }
    return { followers: onServer.slice(end - limit, end), pagination }
  },
}))

const ids = Array.from({ length: 50 }, (_, i) => `person ${i}`)

/** Pages through the list as people do. `meanwhile` happens after the first page. */
async function scrollToEnd(meanwhile: () => void): Promise<string[]> {
  const load = (place?: Place): Promise<Page<ListedPerson, Place>> => loadPeople('followers', 'ayse', place)
  let list = firstPage(await load(), idOfListed)
  meanwhile()
  while (list.end) list = addPage(list, list.end, await load(list.end.next), idOfListed)
  return list.rows.map(idOfListed)
}

test.each<[string, () => void]>([
  ['some go', () => onServer.splice(3, 2)],
  ['a new one stands first', () => onServer.unshift({ _id: 'new' })],
  ['two go and one comes', () => onServer.splice(3, 2) && onServer.unshift({ _id: 'new' })],
])('nobody is left out nor comes twice when %s', async (_name, meanwhile) => {
  onServer.splice(0, onServer.length, ...ids.map((_id) => ({ _id })))
  const shown = await scrollToEnd(meanwhile)
  expect(shown.filter((id) => id !== 'new').sort()).toEqual([...ids].sort())
})

test('rows that are no people are left out, and a change leaves all others as they are', async () => {
  onServer.splice(
    0,
    onServer.length,
    null,
    { username: 'Nobody' },
    { _id: 'can', followers: ['x', 'ayse'] },
    { _id: 'x' },
  )
  const { rows } = await loadPeople('followers', 'ayse')
  expect(rows.map(({ person, isFollowing }) => [person.id, isFollowing])).toEqual([
    ['can', true],
    ['x', false],
  ])
  const [can, other] = changeListed('can', comeOnline)(rows)
  expect(can?.person.online).toBe(true)
  expect(other).toBe(rows[1])
  expect(changeListed('stranger', comeOnline)(rows)).toBe(rows)
})
