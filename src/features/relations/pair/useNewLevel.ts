import { useEffect, useState } from 'react'
import { useSeen } from '@/ui/useSeen'
import { noteLevel } from './seenLevel'

/** A level that two people have reached since the viewer last looked, until it is closed. Nobody is told of it on another page. */
export function useNewLevel(userId: string, level: number) {
  const isSeen = useSeen()
  const [news, setNews] = useState({ level, isOpen: false })
  useEffect(() => {
    if (!isSeen) return
    noteLevel(userId, level).then((isNew) => isNew && setNews({ level, isOpen: true }))
  }, [isSeen, userId, level])
  return { level: news.level, isOpen: isSeen && news.isOpen, close: () => setNews({ ...news, isOpen: false }) }
}
