/*
 * Runs a table of titles, arguments and expected addresses through `shownPicture`.
 */
import { expect, test } from 'vitest'
import { shownPicture } from './shownPicture'

// `Parameters` ties the inputs to the function's own signature, so changing that fails type
// checking here.
test.each<[string, Parameters<typeof shownPicture>, string]>([
  ['the picture', ['a.png', 'b.png', false], 'a.png'],
  ['after a failure the other one', ['a.png', 'b.png', true], 'b.png'],
  ['without another one the same again', ['a.png', '', true], 'a.png?_r=1'],
  ['a query is left alone', ['a.png?key=1', '', true], 'a.png?key=1'],
  ['no picture, the other one at once', ['', 'b.png', false], 'b.png'],
  ['no picture at all', ['', '', true], ''],
])('%s', (_name, input, shown) => expect(shownPicture(...input)).toBe(shown))
