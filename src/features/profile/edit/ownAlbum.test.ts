import type { AlbumPhoto } from '@protocol/album'
import { beforeEach, expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { queryClient } from '@/core/queryClient'
import { albumQuery } from '../page/albumApi'
import { addPhoto, movePhoto } from './ownAlbum'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))
vi.mock('@/core/calls/upload', () => ({ upload: vi.fn() }))

const { queryKey } = albumQuery('ayse')
const album = (ids: string) => [...ids].map((_id, order): AlbumPhoto => ({ _id, url: `/${_id}`, order }))
const idsOf = (photos: AlbumPhoto[] = []) => photos.map(({ _id }) => _id).join('')
const shown = () => idsOf(queryClient.getQueryData(queryKey))
const file = { uri: 'blob:1', name: 'd.jpg', type: 'image/jpeg', size: 1, width: 1, height: 1 }

const orders: string[] = []
const keepOrder = async (...[, , body]: unknown[]) => {
  const { order } = body as { order: { id: string }[] }
  orders.push(order.map(({ id }) => id).join(''))
  return { album: album(orders.at(-1) ?? '') }
}
const refuse = async () => {
  throw new Error('refused')
}

beforeEach(() => {
  orders.length = 0
  vi.mocked(call).mockReset().mockImplementation(keepOrder)
  queryClient.setQueryDefaults(queryKey, { gcTime: Number.POSITIVE_INFINITY })
  queryClient.setQueryData(queryKey, album('abc'))
})

test('a drag during an upload shows at once, and its order names the new photo too', async () => {
  let finish = (_answer: unknown) => {}
  const uploading = new Promise((resolve) => {
    finish = resolve
  })
  vi.mocked(upload).mockReturnValueOnce(uploading as never)

  const changes = [addPhoto('ayse', file), movePhoto('ayse', 0, 2)]
  expect(shown()).toBe('bca')
  finish({ album: album('abcd') })
  await Promise.all(changes)
  expect([shown(), orders]).toEqual(['bcad', ['bcad']])
})

test('a refused order goes back', async () => {
  vi.mocked(call).mockImplementationOnce(refuse)
  await expect(movePhoto('ayse', 0, 2)).rejects.toThrow('refused')
  expect(shown()).toBe('abc')
})

test('a later drag stands, though the first is refused', async () => {
  vi.mocked(call).mockImplementationOnce(refuse)
  const first = expect(movePhoto('ayse', 0, 2)).rejects.toThrow('refused')
  await Promise.all([first, movePhoto('ayse', 0, 1)])
  expect([shown(), orders]).toEqual(['cba', ['cba']])
})
