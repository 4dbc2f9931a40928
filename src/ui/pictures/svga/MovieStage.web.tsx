import { type RefObject, useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AtRest } from '../../lists/AtRest'
import type { MovieStageProps } from './MovieStage.types'
import { type OpenStage, openStage } from './openStage'

/** Plays a movie, on a canvas of its own. */
export function MovieStage({ movie, scale, loops, onEnd }: MovieStageProps) {
  const box = useRef<View>(null)
  const [stage, setStage] = useState<OpenStage | null>(null)
  const isSeen = useSeenAtRest(box)
  const isAtRest = useContext(AtRest)
  const isPlaying = isSeen && !isAtRest
  const end = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    const opened = openStage(box.current as unknown as HTMLElement, movie, scale, loops, () => end())
    setStage(opened)
    return opened.close
  }, [movie, scale, loops])

  useEffect(() => {
    if (isPlaying) stage?.play()
    else stage?.rest()
  }, [stage, isPlaying])

  return <View ref={box} style={[styles.stage, { width: movie.width * scale, height: movie.height * scale }]} />
}

/** So long it has to stay in its place. */
const REST_MS = 200

/** A list that races by would start and stop all its movies: those that come into view play once the list rests. */
function useSeenAtRest(stage: RefObject<View | null>): boolean {
  const [isSeen, setSeen] = useState(false)
  useEffect(() => {
    const element = stage.current as unknown as Element
    let isNew = true
    let timer: ReturnType<typeof setTimeout> | undefined
    const waitForRest = () => {
      const { top } = element.getBoundingClientRect()
      timer = setTimeout(() => (element.getBoundingClientRect().top === top ? setSeen(true) : waitForRest()), REST_MS)
    }
    const watcher = new IntersectionObserver((entries) => {
      const isInView = entries.at(-1)?.isIntersecting ?? false
      clearTimeout(timer)
      if (isNew || !isInView) setSeen(isInView)
      else waitForRest()
      isNew = false
    })
    watcher.observe(element)
    return () => {
      clearTimeout(timer)
      watcher.disconnect()
    }
  }, [stage])
  return isSeen
}

const styles = StyleSheet.create({ stage: { overflow: 'hidden', pointerEvents: 'none' } })
