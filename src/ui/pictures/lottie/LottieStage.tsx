import LottieView, { type AnimationObject } from 'lottie-react-native'
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import type { LottieStageProps } from './LottieStage.types'

export function LottieStage({ movie, loop, play }: LottieStageProps) {
  const view = useRef<LottieView>(null)
  useEffect(() => {
    if (play) view.current?.resume()
    else view.current?.pause()
  }, [play])

  return (
    <LottieView ref={view} source={movie as AnimationObject} loop={loop} autoPlay style={StyleSheet.absoluteFill} />
  )
}
