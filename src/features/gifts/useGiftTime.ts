import { useEffect, useEffectEvent, useState } from 'react'
import { FADE_MS, giftTime } from './effectTimes'

type GiftTime = {
  /** It fades now. */
  isLeaving: boolean
  leave(): void
  /** Its player knows how long it stays, from now on and with its fading. */
  leaveAfter(ms: number): void
}

/** Ends a gift once: when its time is up, or as soon as somebody says that it is over. */
export function useGiftTime(url: string, fallbackDuration: number, onComplete: () => void): GiftTime {
  const [time, setTime] = useState<{ ms: number } | null>(null)
  const [isLeaving, setIsLeaving] = useState(false)
  const complete = useEffectEvent(() => onComplete())

  useEffect(() => {
    let isCurrent = true
    giftTime(url, fallbackDuration).then((ms) => {
      // What the player has said meanwhile is truer.
      if (isCurrent) setTime((told) => told ?? { ms })
    })
    return () => {
      isCurrent = false
    }
  }, [url, fallbackDuration])

  useEffect(() => {
    if (!time) return
    const timer = setTimeout(() => setIsLeaving(true), Math.max(0, time.ms - FADE_MS))
    return () => clearTimeout(timer)
  }, [time])

  useEffect(() => {
    if (!isLeaving) return
    const timer = setTimeout(complete, FADE_MS)
    return () => clearTimeout(timer)
  }, [isLeaving])

  return { isLeaving, leave: () => setIsLeaving(true), leaveAfter: (ms) => setTime({ ms }) }
}
