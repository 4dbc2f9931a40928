/*
 * Builds the sparks of one burst as actors whose place is worked out afresh from the time, so no
 * state passes between frames. Each is a streak stretched between where its spark was a moment ago
 * and where it is now.
 */
import { type Actor, between } from './motion'

type Firework = { x: number; y: number; from: number; lasts: number; reach: number; count: number; seed: number }

/** Comets that slow down, sink and go out. */
export const firework = (colours: string[], { x, y, from, lasts, reach, count, seed }: Firework): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    const turn = (2 * Math.PI * (i + between(-0.3, 0.3, seed + i))) / count
    // Every third one stays behind: that fills the ball.
    const far = reach * between(0.82, 1.05, seed * 3 + i) * (1 - 0.24 * (i % 3))
    // Never beyond `lasts`, so the whole burst is over by `from + lasts`.
    const end = lasts * between(0.75, 1, seed * 7 + i)
    const at = (age: number) => {
      // The 1.05 makes up for the slowing: at age 1 the way is about `far`.
      const way = far * (1 - Math.exp(-3.1 * age)) * 1.05
      return [x + Math.sin(turn) * way, y - Math.cos(turn) * way + 85 * age * age] as const
    }
    return {
      picture: colours[i % colours.length] ?? '',
      size: [100, 20],
      light: true,
      move: (time) => {
        const age = time - from
        if (age < 0 || age > end) return { x, y, alpha: 0 }
        // Clamped, so a young streak starts at the centre.
        const [[left, top], [right, bottom]] = [at(Math.max(0, age - 0.17)), at(age)]
        const [across, down] = [right - left, bottom - top]
        return {
          x: (left + right) / 2,
          y: (top + bottom) / 2,
          turn: (Math.atan2(down, across) * 180) / Math.PI,
          scaleX: 0.2 + Math.hypot(across, down) / 62,
          scaleY: 1 - 0.4 * (age / end),
          alpha: Math.min(1, ((end - age) / end) * 2.2) * (0.85 + 0.15 * Math.sin(time * 60 + i * 2)),
        }
      },
    }
  })
