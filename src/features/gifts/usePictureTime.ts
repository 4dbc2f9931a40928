import { useEffect, useState } from 'react'
import { effectKind } from '@/ui/pictures/effectKind'

/** How long the picture of an effect plays: as usual, until its file has told. Other effects say it themselves. */
export function usePictureTime(url: string, usualMs: number, read: (url: string) => Promise<number | null>): number {
  const [readMs, setReadMs] = useState<number | null>(null)

  useEffect(() => {
    if (!url || effectKind(url) !== 'picture') return
    let isCurrent = true
    read(url).then((ms) => isCurrent && setReadMs(ms))
    return () => {
      isCurrent = false
    }
  }, [url, read])

  return readMs ?? usualMs
}
