// The light player runs no code that a file brings along.
import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light_canvas'
import { useEffect, useRef, useState } from 'react'
import type { LottieStageProps } from './LottieStage.types'

export function LottieStage({ movie, loop, play }: LottieStageProps) {
  const box = useRef<HTMLDivElement>(null)
  const [player, setPlayer] = useState<AnimationItem | null>(null)

  useEffect(() => {
    if (!box.current) return
    // The player writes into what it gets.
    const started = lottie.loadAnimation({
      container: box.current,
      renderer: 'canvas',
      loop,
      animationData: structuredClone(movie),
    })
    // As many pictures as the file has, not one for each of the screen's: a room full of hearts feels it.
    started.setSubframe(false)
    setPlayer(started)
    return () => started.destroy()
  }, [movie, loop])

  useEffect(() => {
    if (play) player?.play()
    else player?.pause()
  }, [player, play])

  return <div ref={box} style={{ position: 'absolute', inset: 0 }} />
}
