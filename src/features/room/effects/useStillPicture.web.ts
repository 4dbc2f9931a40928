import { useEffect, useState } from 'react'

/**
 * Browsers can't stop a picture. `FrescoImage` gives each a canvas of its own, and with dozens of them in flight every
 * third frame is lost. Here all share one copy of the first frame.
 */
export function useStillPicture(address: string): { source: string; autoPlay: boolean } | null {
  const [source, setSource] = useState('')

  useEffect(() => {
    if (!address) return
    let isCurrent = true
    let copy = ''
    firstFrame(address).then(
      (bytes) => {
        if (!isCurrent) return
        copy = URL.createObjectURL(bytes)
        setSource(copy)
      },
      // Not everybody lets pages read their pictures. Whatever moves in there may move.
      () => isCurrent && setSource(address),
    )
    return () => {
      isCurrent = false
      URL.revokeObjectURL(copy)
    }
  }, [address])

  return source ? { source, autoPlay: true } : null
}

const MAX_KEPT = 24
const kept = new Map<string, Promise<Blob>>()

/** The same few gifts are given again and again. */
function firstFrame(address: string): Promise<Blob> {
  const frame = kept.get(address) ?? copyFirstFrame(address)
  frame.catch(() => kept.delete(address))
  // Now it is the newest.
  kept.delete(address)
  kept.set(address, frame)
  const [oldest = ''] = kept.keys()
  if (kept.size > MAX_KEPT) kept.delete(oldest)
  return frame
}

async function copyFirstFrame(address: string): Promise<Blob> {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  picture.src = address
  await picture.decode()
  const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight)
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
  return canvas.convertToBlob()
}
