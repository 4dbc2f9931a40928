import { expect, test } from 'vitest'
import { isNear, pagesOf, restingPage, slidesOf } from './albumPages'

const a = { _id: 'a', url: 'a.webp', order: 0 }

test.each<[string, number, number[], number[]]>([
  ['nothing', 0, [], []],
  ['a single one has no copies', 1, [0], [0]],
  ['two', 2, [1, 0, 1, 0], [2, 1, 2, 1]],
  ['four', 4, [3, 0, 1, 2, 3, 0], [4, 1, 2, 3, 4, 1]],
])('%s', (_name, count, slides, rests) => {
  const pages = pagesOf(count)
  expect(pages).toEqual(slides)
  expect(pages.map((_, page) => restingPage(page, count))).toEqual(rests)
  // Leaving a copy must not be seen.
  expect(rests.map((page) => pages[page])).toEqual(slides)
})

test('the neighbours reach around the end', () => {
  const near = (shown: number) => [0, 1, 2, 3, 4].filter((slide) => isNear(slide, shown, 5))
  expect([near(0), near(2), near(4)]).toEqual([
    [0, 1, 4],
    [1, 2, 3],
    [0, 3, 4],
  ])
})

test('without a picture of their own the photos stand alone', () => {
  expect(slidesOf('', [a])).toEqual([{ id: 'a', uri: 'a.webp' }])
  expect(slidesOf('me.webp', [a]).map(({ id }) => id)).toEqual(['cover', 'a'])
})
