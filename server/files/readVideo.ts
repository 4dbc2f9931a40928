export type VideoFacts = { seconds: number; width: number; height: number }

/** MP4 and MOV are boxes in boxes, each with its length and a name of four letters. */
function* boxesIn(content: Buffer): Generator<[name: string, inside: Buffer]> {
  for (let at = 0; at + 8 <= content.length; ) {
    const length = content.readUInt32BE(at)
    const isLong = length === 1
    // 0: up to the end.
    const size = isLong ? Number(content.readBigUInt64BE(at + 8)) : length || content.length - at
    if (size < 8) return
    yield [content.toString('latin1', at + 4, at + 8), content.subarray(at + (isLong ? 16 : 8), at + size)]
    at += size
  }
}

const inside = (content: Buffer, name: string): Buffer[] =>
  [...boxesIn(content)].flatMap(([found, box]) => (found === name ? [box] : []))

function secondsIn(header: Buffer): number {
  const isLong = header[0] === 1
  const ticks = isLong ? Number(header.readBigUInt64BE(24)) : header.readUInt32BE(16)
  return ticks / header.readUInt32BE(isLong ? 20 : 12)
}

/** As it is shown: phones film upright ones lying down, and tell how to turn them. */
function sizeIn(track: Buffer): [width: number, height: number] {
  const end = track.length
  const size: [number, number] = [track.readUInt16BE(end - 8), track.readUInt16BE(end - 4)]
  const isTurned = track.readInt32BE(end - 44) === 0
  return isTurned ? [size[1], size[0]] : size
}

/** Length and size of an MP4 or MOV, as its header tells them. Nothing for files that can't be read. */
export function readVideo(content: Buffer): VideoFacts | undefined {
  try {
    const [movie = content.subarray(0, 0)] = inside(content, 'moov')
    const [header] = inside(movie, 'mvhd')
    const sizes = inside(movie, 'trak').flatMap((track) => inside(track, 'tkhd').map(sizeIn))
    const [width = 0, height = 0] = sizes.find(([wide, high]) => wide > 0 && high > 0) ?? []
    const seconds = header ? secondsIn(header) : 0
    return seconds > 0 && width > 0 ? { seconds, width, height } : undefined
  } catch {
    // Cut off in the middle.
    return undefined
  }
}
