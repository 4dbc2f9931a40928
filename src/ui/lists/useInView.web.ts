import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { STAY_MS, type UseInView } from './useInView.types'

export const useInView: UseInView = (_itemId, part) => {
  const [isInView, setInView] = useState(false)
  useEffect(() => watch(part, setInView), [part])
  return isInView
}

function watch(part: RefObject<View | null>, tell: (isInView: boolean) => void): () => void {
  let timer: ReturnType<typeof setTimeout>
  const observer = new IntersectionObserver((changes) => {
    clearTimeout(timer)
    if (changes.at(-1)?.isIntersecting) timer = setTimeout(() => tell(true), STAY_MS)
    else tell(false)
  })
  observer.observe(part.current as unknown as HTMLElement)
  return () => {
    clearTimeout(timer)
    observer.disconnect()
  }
}
