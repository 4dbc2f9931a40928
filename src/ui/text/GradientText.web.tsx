import { useEffect, useRef } from 'react'
import { Text, type TextStyle } from 'react-native'
import { FittingText } from './FittingText'
import { type GradientTextProps, slide } from './GradientText.types'

/** Text filled with a gradient from left to right. */
export function GradientText({ colors, sliding = false, style, numberOfLines, minScale, children }: GradientTextProps) {
  const text = useRef<Text>(null)
  const count = colors.length

  useEffect(() => {
    const element = text.current as unknown as HTMLElement | null
    if (!sliding || !element) return
    element.dataset.letters = children
    return slideColors(element, count)
  }, [sliding, children, count])

  if (minScale) {
    return (
      <FittingText minScale={minScale} lines={numberOfLines} style={[style, filledWith(colors, false)]}>
        {children}
      </FittingText>
    )
  }
  return (
    <Text ref={text} numberOfLines={numberOfLines} style={[style, filledWith(colors, sliding)]}>
      {children}
    </Text>
  )
}

/**
 * A second layer of the same letters, one colour ahead, fades in and out over the first. Moving the background itself
 * would wake the page for every frame; this needs it once for each colour.
 */
const secondLayer = `[data-letters]::after {
  content: attr(data-letters); content: attr(data-letters) / ''; position: absolute; inset: 0; opacity: 0;
  overflow: inherit; text-overflow: inherit; background: inherit; background-clip: text; background-position-x: var(--ahead);
}`
const sheet = document.createElement('style')
sheet.textContent = secondLayer
document.head.append(sheet)

/** Rests while the text is scrolled away or its page is covered: browsers reckon on with whatever can't be seen. */
function slideColors(element: HTMLElement, count: number): () => void {
  const stepMs = slide.ms / count
  const placeAt = (step: number) => `${(-slide.width * (step % count)) / count}px`
  let fading: Animation | undefined

  function goOn() {
    // By the clock, so that all texts wake the page together.
    const step = Math.floor(Number(document.timeline.currentTime) / stepMs)
    const isComing = step % 2 === 0
    element.style.backgroundPositionX = placeAt(isComing ? step : step + 1)
    element.style.setProperty('--ahead', placeAt(isComing ? step + 1 : step))
    fading = element.animate(
      { opacity: isComing ? [0, 1] : [1, 0] },
      { pseudoElement: '::after', duration: stepMs, fill: 'forwards' },
    )
    fading.startTime = step * stepMs
    fading.onfinish = goOn
  }

  const watcher = new IntersectionObserver((entries) => {
    fading?.cancel()
    if (entries.at(-1)?.isIntersecting) goOn()
  })
  watcher.observe(element)
  return () => {
    watcher.disconnect()
    fading?.cancel()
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
