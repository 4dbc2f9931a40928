import { useContext, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { AtRest } from '../../lists/AtRest'
import type { MovieStageProps } from './MovieStage.types'
import { type OpenStage, openStage } from './openStage'

/** Plays a movie, on a canvas of its own. */
export function MovieStage({ movie, scale, loops, onEnd }: MovieStageProps) {
  const box = useRef<View>(null)
  const stage = useRef<OpenStage | null>(null)
  const isPlaying = useRef(false)
  const isAtRest = useContext(AtRest)
  const end = useEffectEvent(() => onEnd?.())

  // Before the page is drawn, or it would be drawn once more.
  useLayoutEffect(() => {
    const opened = openStage(box.current as unknown as HTMLElement, movie, scale, loops, () => end())
    stage.current = opened
    // In another size it goes on.
    if (isPlaying.current) opened.play()
    return opened.close
  }, [movie, scale, loops])

  // Without a state: a full room would be drawn anew for each movie that starts.
  useEffect(() => {
    if (isAtRest) return
    const turn = (isOn: boolean) => {
      isPlaying.current = isOn
      if (isOn) stage.current?.play()
      else stage.current?.rest()
    }
    const stop = watchForRest(box.current as unknown as Element, turn)
    return () => {
      stop()
      turn(false)
    }
  }, [isAtRest])

  return <View ref={box} style={[styles.stage, { width: movie.width * scale, height: movie.height * scale }]} />
}

/** So long it has to stay in its place. */
const REST_MS = 200

/** A list that races by would start and stop all its movies: those that come into view play once the list rests. */
function watchForRest(element: Element, tell: (isSeen: boolean) => void): () => void {
  let isNew = true
  let timer: ReturnType<typeof setTimeout> | undefined
  const waitForRest = () => {
    const { top } = element.getBoundingClientRect()
    timer = setTimeout(() => (element.getBoundingClientRect().top === top ? tell(true) : waitForRest()), REST_MS)
  }
  const watcher = new IntersectionObserver((entries) => {
    const isInView = entries.at(-1)?.isIntersecting ?? false
    clearTimeout(timer)
    if (isNew || !isInView) tell(isInView)
    else waitForRest()
    isNew = false
  })
  watcher.observe(element)
  return () => {
    clearTimeout(timer)
    watcher.disconnect()
  }
}

const styles = StyleSheet.create({ stage: { overflow: 'hidden', pointerEvents: 'none' } })
