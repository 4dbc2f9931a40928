/*
 * Builds a small SVGA file byte by byte, packs it with zlib and checks what `readMovie` makes of
 * it. The helpers nest: fields make frames, frames make sprites, sprites make the file.
 */
import { strToU8, zlibSync } from 'fflate'
import { expect, test } from 'vitest'
import { readMovie } from './readMovie'

/**
 * Key, length, content: `bytes(2, [1, 2, 3])` gives 18, 3, 1, 2, 3. The length is a single byte,
 * so content has to stay below 128 bytes.
 */
const bytes = (field: number, content: Uint8Array | number[]) => [field * 8 + 2, content.length, ...content]
const text = (field: number, content: string) => bytes(field, strToU8(content))
/**
 * A single byte again, so only values below 128.
 */
const whole = (field: number, value: number) => [field * 8, value]
/** Like real files, leaves out what is zero. */
const floats = (...values: number[]) =>
  values.flatMap((value, i) =>
    value === 0 ? [] : [(i + 1) * 8 + 5, ...new Uint8Array(new Float32Array([value]).buffer)],
  )

const layout = bytes(2, floats(0, 0, 40, 20))
/**
 * A visible frame; `layout` alone has no opacity and so is a hidden one.
 */
const shown = [...floats(1), ...layout]
const sprite = (picture: string, ...frames: number[][]) =>
  bytes(4, [...text(1, picture), ...frames.flatMap((frame) => bytes(2, frame))])

/**
 * Of the three sprites only the first can be drawn: the second names a picture that is not there,
 * the third has a clipping path.
 */
const file = zlibSync(
  Uint8Array.from([
    ...text(1, '2.0.0'),
    ...bytes(2, [...floats(300, 150), ...whole(3, 20), ...whole(4, 3)]),
    ...bytes(3, [...text(1, 'star'), ...bytes(2, [1, 2, 3])]),
    // Visible, hidden, then turned by a quarter and twice as large.
    ...sprite('star', shown, layout, [...floats(0.5), ...layout, ...bytes(3, floats(0, 2, -2, 0, 100, 50))]),
    ...sprite('missing', shown),
    ...sprite('star', [...shown, ...text(4, 'M0 0L9 9')]),
  ]),
)

test('reads pictures and how they move, and leaves out what it cannot draw', () => {
  const movie = readMovie(file)
  expect(movie).toMatchObject({ width: 300, height: 150, rate: 20, frames: 3 })
  expect(movie.sprites).toHaveLength(1)
  expect(movie.sprites[0]).toMatchObject({ uri: 'data:image/png;base64,AQID', width: 40, height: 20, leans: false })
  const poses = [...(movie.sprites[0]?.poses ?? [])]
  expect(poses.slice(0, 7)).toEqual([1, 0, 0, 0, 1, 1, 0])
  // Index 7 is the opacity of the second frame, as each takes seven numbers.
  expect(poses[7]).toBe(0)
  // Its middle (20, 10) comes to lie at (80, 90).
  expect(poses.slice(14)).toEqual([0.5, 60, 80, Math.fround(Math.PI / 2), 2, 2, 0])
})

// The last one unpacks well and is refused only for its size of zero.
test.each([
  ['cut in half', file.subarray(0, file.length / 2)],
  ['empty', new Uint8Array()],
  ['an error page', strToU8('<html>Not found</html>')],
  ['without a size', zlibSync(Uint8Array.from(text(1, '2.0.0')))],
])('refuses a file that is %s', (_name, broken) => expect(() => readMovie(broken)).toThrow())
