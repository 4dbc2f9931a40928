import { useEffect, useRef } from 'react'
import { Text, type TextStyle } from 'react-native'
import { type GradientTextProps, slide } from './GradientText.types'

/** Text filled with a gradient from left to right. */
export function GradientText({ colors, sliding = false, style, numberOfLines, children }: GradientTextProps) {
  const text = useRef<Text>(null)

  useEffect(() => {
    const element = text.current as unknown as HTMLElement | null
    if (sliding && element) return slideColors(element)
  }, [sliding])

  return (
    <Text ref={text} numberOfLines={numberOfLines} style={[style, filledWith(colors, sliding)]}>
      {children}
    </Text>
  )
}

/** Rests while the text is scrolled away or its page is covered: browsers reckon on with whatever can't be seen. */
function slideColors(element: HTMLElement): () => void {
  // Keyframes inside a style don't run here.
  const animation = element.animate(
    { backgroundPositionX: ['0px', `${-slide.width}px`] },
    { duration: slide.ms, iterations: Number.POSITIVE_INFINITY, easing: `steps(${slide.width})` },
  )
  const watcher = new IntersectionObserver((entries) =>
    entries.at(-1)?.isIntersecting ? animation.play() : animation.pause(),
  )
  watcher.observe(element)
  return () => {
    watcher.disconnect()
    animation.cancel()
  }
}

function filledWith(colors: GradientTextProps['colors'], isRepeating: boolean): TextStyle {
  const stops = isRepeating ? [...colors, colors[0]] : colors
  return {
    color: 'transparent',
    backgroundImage: `linear-gradient(to right, ${stops.join()})`,
    backgroundSize: isRepeating ? `${slide.width}px 100%` : undefined,
    backgroundClip: 'text',
  } as TextStyle
}
