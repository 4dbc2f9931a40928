const GROW_MS = 1800

const forever = { animationIterationCount: 'infinite', animationTimingFunction: 'linear' } as const

export const spin = {
  ...forever,
  animationDuration: 8000,
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
} as const

/** Three rings that go out from the bubble. Each waits before every round, so they never fall into step. */
export const rings = [0, 600, 1200].map((waitMs) => ({
  ...forever,
  animationDuration: waitMs + GROW_MS,
  animationName: { '0%': ringAt(0), ...growing(waitMs) },
}))

/** Fast at first, then slower. */
function growing(waitMs: number) {
  const steps = Array.from({ length: 13 }, (_, i) => i / 12)
  return Object.fromEntries(
    steps.map((step) => {
      const at = (100 * (waitMs + step * GROW_MS)) / (waitMs + GROW_MS)
      return [`${at}%`, ringAt(1 - (1 - step) ** 2)]
    }),
  )
}

function ringAt(progress: number) {
  const opacity = progress < 0.3 ? 0.5 - (progress * 0.2) / 0.3 : (0.3 * (1 - progress)) / 0.7
  return { opacity, transform: [{ scale: 1 + 0.3 * progress }] }
}
