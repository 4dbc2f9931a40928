/*
 * Tests which song comes next, as short stories of lists written as strings: "abc" is three songs.
 * `tell` replays how a list changed since the last song began, and the place it ends with goes
 * into `nextTrack` or `trackAfterEnd`. Chance is passed in as a number, so shuffled rows have one
 * answer.
 */
import { expect, test } from 'vitest'
import { movedPlace, nextTrack, placeOf, trackAfterEnd } from './nextTrack'
import type { PlaylistTrack } from './playlist'

/** Songs called "a", "b" … */
const list = (ids: string) => [...ids].map((id) => ({ id, title: id }) as PlaylistTrack)

/** The last song, and the lists that there were since it began. */
type Story = { last: string; lists: string[]; shuffleOn?: boolean; random?: number }

/**
 * Each move needs the list before and the list after, so `tracks` is replaced only once `place`
 * has been worked out from it.
 */
function tell({ last, lists }: Story) {
  const [first = '', ...later] = lists
  let tracks = list(first)
  let place = placeOf(tracks, last)
  for (const ids of later) {
    const changed = list(ids)
    place = movedPlace(place, tracks, changed)
    tracks = changed
  }
  return { tracks, place }
}

// In "abcd", "xad", "yxad" with b as the last song, b stood at 1. Behind it were b, c and d, of
// which "xad" still has d at 2, so the gap is there. "yxad" moves it to 3, and d is next. A draw
// of 0.99 among two others gives floor(1.98) = 1, the second of them.
test.each<[string, Story, string | undefined]>([
  ['the one behind it', { last: 'a', lists: ['abc'] }, 'b'],
  ['after the last one the first', { last: 'c', lists: ['abc'] }, 'a'],
  ['a song that was added meanwhile', { last: 'c', lists: ['abc', 'abcd'] }, 'd'],
  ['deleted: the one that stood behind it', { last: 'b', lists: ['abc', 'ac'] }, 'c'],
  ['deleted with its neighbours, and others added in front', { last: 'b', lists: ['abcd', 'xad', 'yxad'] }, 'd'],
  ['deleted, then the one behind it too', { last: 'b', lists: ['abcd', 'acd', 'ad'] }, 'd'],
  ['deleted as the last one', { last: 'c', lists: ['abc', 'ab'] }, 'a'],
  ['never in the list', { last: 'z', lists: ['abc'] }, 'a'],
  ['no songs', { last: 'a', lists: ['a', ''] }, undefined],
  ['shuffled: never the same, the lowest draw', { last: 'a', lists: ['abc'], shuffleOn: true, random: 0 }, 'b'],
  ['the highest draw', { last: 'b', lists: ['abc'], shuffleOn: true, random: 0.99 }, 'c'],
  ['without a last song all of them can be drawn', { last: 'z', lists: ['abc'], shuffleOn: true, random: 0.99 }, 'c'],
  ['a single song again', { last: 'a', lists: ['a'], shuffleOn: true }, 'a'],
])('next: %s', (_name, story, next) => {
  const { tracks, place } = tell(story)
  expect(nextTrack(tracks, place, story.shuffleOn ?? false, story.random ?? 0)?.id).toBe(next)
})

// Deleting c from "abc" leaves a gap at 2, which is the length of "ab": nothing stands behind it,
// so `off` ends there.
test.each<[string, Story & { repeatMode: 'all' | 'one' | 'off' }, string | undefined]>([
  ['one song for ever', { last: 'a', lists: ['abc'], repeatMode: 'one' }, 'a'],
  ['but not when it was deleted', { last: 'a', lists: ['abc', 'bc'], repeatMode: 'one' }, 'b'],
  ['all of them once', { last: 'b', lists: ['abc'], repeatMode: 'off' }, 'c'],
  ['and then nothing', { last: 'c', lists: ['abc'], repeatMode: 'off' }, undefined],
  ['also when the last one was deleted', { last: 'c', lists: ['abc', 'ab'], repeatMode: 'off' }, undefined],
  ['shuffled it never ends', { last: 'c', lists: ['abc'], repeatMode: 'off', shuffleOn: true }, 'a'],
  ['all of them again', { last: 'c', lists: ['abc'], repeatMode: 'all' }, 'a'],
])('after the end: %s', (_name, story, next) => {
  const { tracks, place } = tell(story)
  const { last, repeatMode, shuffleOn = false } = story
  // The last song is handed over even when the list has lost it, as the player still holds it.
  // Only the gap in `place` tells that it was deleted.
  const [current = null] = list(last)
  expect(trackAfterEnd(tracks, place, current, { repeatMode, shuffleOn }, 0)?.id).toBe(next)
})
