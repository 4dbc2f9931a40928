import { useEffect, useState } from 'react'

const known = new Map<string, Promise<boolean>>()

const text = (bytes: Uint8Array, at: number, length: number) => String.fromCharCode(...bytes.subarray(at, at + length))

/** Tells by how a file begins whether its picture moves. */
export function isMoving(bytes: Uint8Array): boolean {
  const kind = text(bytes, 0, 4)
  if (kind === 'GIF8') return true
  // Its extended header has a mark for it.
  if (kind === 'RIFF') return text(bytes, 12, 4) === 'VP8X' && ((bytes[20] ?? 0) & 2) !== 0
  if (kind !== '\x89PNG') return false
  const { buffer, byteOffset, byteLength } = bytes
  const view = new DataView(buffer, byteOffset, byteLength)
  // Of its parts, the one that tells stands before the first with colours.
  for (let at = 8; at + 8 <= byteLength; at += 12 + view.getUint32(at)) {
    const part = text(bytes, at + 4, 4)
    if (part === 'acTL') return true
    if (part === 'IDAT') return false
  }
  return false
}

function readOnce(address: string): Promise<boolean> {
  const read = async () => isMoving(new Uint8Array(await (await fetch(address)).arrayBuffer()))
  const answer = known.get(address) ?? read()
  known.set(address, answer)
  // Not everybody lets pages read their pictures: those may move.
  return answer.catch(() => {
    known.delete(address)
    return true
  })
}

/** Until it is known, a picture counts as one that doesn't. */
export function useMoves(address: string, isWanted: boolean): boolean {
  const [moves, setMoves] = useState(false)

  useEffect(() => {
    if (!isWanted || !address) return
    let isCurrent = true
    readOnce(address).then((does) => isCurrent && setMoves(does))
    return () => {
      isCurrent = false
    }
  }, [address, isWanted])

  return isWanted && moves
}
