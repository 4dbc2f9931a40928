/*
 * Checks how the two lists of the favourites tab are put together, with plain objects and no
 * rendering.
 */
import { expect, test } from 'vitest'
import { favoriteEntries, ownEntries } from './emojiEntries'

// The order of the ids wins over that of `usable`: fire comes before laugh although it is listed
// last.
test('favourites keep their order; what has run out is skipped', () => {
  const usable = [{ _id: 'laugh' }, { _id: 'cool' }, { _id: 'fire' }]
  expect(favoriteEntries(['fire', 'run out', 'laugh'], usable)).toEqual([{ _id: 'fire' }, { _id: 'laugh' }])
})

// `a` gets the default name and its image as animation; `d` keeps both of its own.
test('of the own ones only approved can be shown, with the GIF itself as what moves', () => {
  const own = [
    { _id: 'a', status: 'approved', imageUrl: 'a.gif' },
    { _id: 'b', status: 'pending', imageUrl: 'b.gif' },
    { _id: 'c', status: 'rejected', imageUrl: 'c.gif' },
    { _id: 'd', status: 'approved', name: 'Fox', imageUrl: 'd.gif', animationUrl: 'd.webp' },
  ]
  expect(ownEntries(own)).toEqual([
    { _id: 'a', name: 'Emoji', imageUrl: 'a.gif', animationUrl: 'a.gif', isPersonal: true },
    { _id: 'd', name: 'Fox', imageUrl: 'd.gif', animationUrl: 'd.webp', isPersonal: true },
  ])
})
