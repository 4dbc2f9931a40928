/** An open file, as phones have them. */
type Film = {
  offset: number | null
  readBytes(length: number): Uint8Array
  writeBytes(bytes: Uint8Array): void
}

/** Besides the place they hold the camera's name and the like: nothing that a player needs. */
const notes = ['udta', 'meta']
const FREE = Uint8Array.from('free', (letter) => letter.charCodeAt(0))

/**
 * Cameras note in a film where it was taken, and phones leave that in when they write it anew. Here those notes are
 * renamed to what every player skips. Nothing else in the file moves.
 */
export function forgetPlace(film: Film, end: number, start = 0, isMovie = false): void {
  // Each part begins with its length and its name. Very long ones have their length behind it.
  while (start + 16 <= end) {
    film.offset = start
    const head = film.readBytes(16)
    const numbers = new DataView(head.buffer, head.byteOffset)
    const name = String.fromCharCode(...head.subarray(4, 8))
    const isLong = numbers.getUint32(0) === 1
    // Without a length, it is the last one.
    const length = isLong ? numbers.getUint32(8) * 2 ** 32 + numbers.getUint32(12) : numbers.getUint32(0) || end - start
    if (length < 8) return
    // A broken one may claim more than there is.
    const next = Math.min(start + length, end)
    if (!isMovie && name === 'moov') forgetPlace(film, next, start + (isLong ? 16 : 8), true)
    if (isMovie && notes.includes(name)) {
      film.offset = start + 4
      film.writeBytes(FREE)
    }
    start = next
  }
}
