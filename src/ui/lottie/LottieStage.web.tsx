// The light player runs no code that a file brings along.
import lottie, { type AnimationItem } from 'lottie-web/build/player/lottie_light'
import { useEffect, useRef, useState } from 'react'
import type { LottieStageProps } from './LottieStage.types'

export function LottieStage({ movie, loop, play }: LottieStageProps) {
  const box = useRef<HTMLDivElement>(null)
  const [player, setPlayer] = useState<AnimationItem | null>(null)

  useEffect(() => {
    if (!box.current) return
    // The player writes into what it gets.
    const started = lottie.loadAnimation({ container: box.current, loop, animationData: structuredClone(movie) })
    setPlayer(started)
    return () => started.destroy()
  }, [movie, loop])

  useEffect(() => {
    if (play) player?.play()
    else player?.pause()
  }, [player, play])

  return <div ref={box} style={{ position: 'absolute', inset: 0 }} />
}
