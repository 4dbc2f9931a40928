const SWINGS = 5

/**
 * Something grows to its full size as if a spring pulled it, which swings over and back. A style for `Animated.View`s:
 * runs without the script thread. A `damping` above twice the root of `stiffness` wouldn't swing.
 */
export function springIn(from: number, damping: number, stiffness: number, delayMs = 0) {
  const speed = Math.sqrt(stiffness - (damping / 2) ** 2)
  /** What one swing leaves for the next. */
  const rest = Math.exp((-Math.PI * damping) / 2 / speed)
  const frames = Array.from({ length: SWINGS + 1 }, (_, swing) => {
    const scale = swing < SWINGS ? 1 + (from - 1) * (-rest) ** swing : 1
    return [`${(100 * swing) / SWINGS}%`, { transform: [{ scale }] }]
  })
  return {
    animationName: Object.fromEntries(frames),
    animationDuration: (1000 * SWINGS * Math.PI) / speed,
    animationDelay: delayMs,
    animationTimingFunction: 'ease-in-out',
    animationFillMode: 'both',
  } as const
}
