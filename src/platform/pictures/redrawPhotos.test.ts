import { expect, test, vi } from 'vitest'
import { redrawnForm, redrawPhotos } from './redrawPhotos'

const freed = vi.hoisted(() => new Set<string>())
vi.mock('../storage/ownFiles', () => ({ ownFiles: { release: (uri: string) => freed.add(uri) } }))
vi.mock('./cutPicture', () => ({
  async cutPicture(uri: string) {
    if (uri === 'broken') throw new Error('No picture')
    return { uri: `drawn ${uri}` }
  },
}))

test.each([
  ['a large photo is made smaller', 'a.jpg image/jpeg 4000x3000', 'a.jpg image/jpeg 2048x1536'],
  [
    'a small one keeps its size, and leaves behind what the camera noted',
    'a.jpg image/jpeg 800x600',
    'a.jpg image/jpeg 800x600',
  ],
  ['what few can show becomes a JPEG', 'a.b.HEIC image/heic 3000x4000', 'a.b.jpg image/jpeg 1536x2048'],
  ['so does what a camera keeps for experts', 'a.dng image/x-adobe-dng 4000x3000', 'a.jpg image/jpeg 2048x1536'],
  ['what may be transparent stays so', 'a.png image/png 9000x2', 'a.png image/png 2048x1'],
  ['what may move stays as it is', 'a.gif image/gif 4000x3000', undefined],
  ['so does a film', 'a.mp4 video/mp4 1920x1080', undefined],
])('%s', (_name, photo, expected) => {
  const [name = '', type = '', size = ''] = photo.split(' ')
  const [width = 0, height = 0] = size.split('x').map(Number)
  const form = redrawnForm({ name, type, width, height }, 2048)
  expect(form && `${form.name} ${form.type} ${form.width}x${form.height}`).toBe(expected)
})

test('a photo that cannot be read leaves no file behind, nor do those beside it', async () => {
  const photos = ['first', 'broken', 'last'].map((uri) => {
    return { uri, name: '', type: 'image/jpeg', size: 1, width: 1, height: 1 }
  })
  const redrawing = redrawPhotos(photos, { kinds: ['image'], maxSide: 2048 })
  await expect(redrawing).rejects.toMatchObject({ code: 'UNREADABLE' })
  expect([...freed].sort()).toEqual(['broken', 'drawn first', 'first', 'last'])
})
