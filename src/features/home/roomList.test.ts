import type { RoomListUpdate, RoomRecord } from '@protocol/rooms'
import { expect, test } from 'vitest'
import { formatRoomData, type RoomSummary } from '@/features/visit/roomSummary'
import { addPage, nextNewPage, type PagedRows, RowsEnd } from '@/ui/lists/pagedRows'
import { insertBelowPinned, isFrom, nextRooms, pageAfter, ROOM_PAGE } from './roomList'

const record = (id: string, fields: Partial<RoomRecord> = {}): RoomRecord => ({
  _id: id,
  roomName: id,
  roomTag: 'music',
  coverImage: 'cover.webp',
  isPublic: true,
  ...fields,
})
const room = (id: string, fields?: Partial<RoomRecord>) => formatRoomData(record(id, fields))
/** Rooms in capitals are pinned. */
const rooms = (ids: string) => [...ids].map((id) => room(id, { pinnedTop: id < 'a' }))

test.each<[string, RoomListUpdate, object | null]>([
  ['a new count', { type: 'count_updated', roomId: 'b', count: 7 }, { participants: 7 }],
  ['a new name', { type: 'updated', roomId: 'b', roomName: 'Gece', coverImage: null }, { name: 'Gece' }],
  ['a new tag', { type: 'updated', roomId: 'b', roomTag: 'party' }, { tag: 'party', color: '#FF6B9D' }],
  ['a pouch', { type: 'pouch', roomId: 'b', active: true }, { hasActivePouch: true }],
  ['opened once more', { type: 'created', room: record('b', { isOfficial: true }) }, { isOfficial: true }],
  ['closed', { type: 'closed', roomId: 'b' }, null],
  ['hidden', { type: 'hidden', roomId: 'b' }, null],
])('a listed room: %s', (_name, event, change) => {
  const [a, b, c] = rooms('abc')
  expect(nextRooms(rooms('abc'), event)).toEqual(change ? [a, { ...b, ...change }, c] : [a, c])
})

test('rooms whose records name them by number are the same', () => {
  const named = formatRoomData(JSON.parse('{ "_id": 12, "roomName": "a" }'))
  expect(nextRooms([named], { type: 'closed', roomId: '12' })).toEqual([])
})

test.each<[string, unknown]>([
  ['a room of another list', { type: 'count_updated', roomId: 'x', count: 7 }],
  ['a closed one', { type: 'closed', roomId: 'x' }],
  ['a new one', { type: 'created', room: record('x') }],
  ['a new one without a record', { type: 'created' }],
  ['something unknown', { type: 'later' }],
])('events of %s leave the list as it is', (_name, event) => {
  const before = rooms('abc')
  expect(nextRooms(before, event as RoomListUpdate)).toBe(before)
})

test.each([
  ['ABc', 'n', 'ABnc'],
  ['ABc', 'N', 'NABc'],
  ['', 'n', 'n'],
  ['AB', 'n', 'ABn'],
  ['cA', 'n', 'ncA'],
])('into %o, room %s: %s', (before, added, after) => {
  const [room] = rooms(added)
  const names = room && insertBelowPinned(rooms(before), room).map(({ name }) => name)
  expect(names?.join('')).toBe(after)
})

test.each([
  [null, 'Germany', true],
  ['Turkey', 'Turkey', true],
  ['Turkey', 'Germany', false],
  ['Turkey', 'Somewhere', true],
  ['Turkey', undefined, true],
])('under %s, a room from %s: %s', (country, location, belongs) => {
  expect(isFrom(country, record('a', { location }), (name) => name === 'Germany')).toBe(belongs)
})

test.each([
  ['nobody comes or goes', 0, 0],
  ['rooms close', 10, 0],
  ['rooms close while the next ones are on their way', 10, 0, true],
  ['rooms open', 0, 25],
  ['both', 15, 3],
])('scrolled to the end, each open room shows once: %s', async (_name, closed, opened, isLate = false) => {
  const idOf = ({ _id }: RoomSummary) => _id
  const added = Array.from({ length: opened }, (_, i) => room(`new ${i}`))
  let open: readonly RoomSummary[] = Array.from({ length: 90 }, (_, i) => room(`${i}`))
  let list: PagedRows<RoomSummary, number> = { rows: open.slice(0, ROOM_PAGE), end: new RowsEnd(2) }
  let pass = () => {
    pass = () => {}
    // Nobody says where new ones stand among those to come.
    open = [...open.slice(closed), ...added]
    list = { ...list, rows: [...added, ...list.rows.slice(closed)] }
  }
  const load = async (page: number) => {
    pass()
    return { rows: open.slice((page - 1) * ROOM_PAGE, page * ROOM_PAGE), hasMore: open.length > page * ROOM_PAGE }
  }
  if (!isLate) pass()
  while (list.end) {
    const { next } = list.end
    const page = await nextNewPage(list.rows, () => pageAfter(list.rows, next), load)
    list = addPage(list, list.end, page, idOf)
  }
  expect(list.rows.map(idOf).sort()).toEqual(open.map(idOf).sort())
})
