import sharp from 'sharp'
import { expect, test } from 'vitest'
import { INTIMACY_FRAME_HOLE, RANK_FRAMES, WS_FRAMES } from '@/features/rankings/rankFrames'
import { WS_CARDS } from '@/features/rankings/weekly/starArt'
import type { HoleFrame } from '@/ui/pictures/holeFrame'

const frames: HoleFrame[] = [RANK_FRAMES, WS_FRAMES, INTIMACY_FRAME_HOLE, WS_CARDS].flatMap((group) =>
  Object.values<HoleFrame>(group),
)

/** Whoever moves a hole in the table has to draw the frame anew, or faces sit beside it. */
test.each(frames.map((frame) => [frame.art, frame] as const))('%s: a face fills its hole', async (art, frame) => {
  const { ratio, cx, cy, d } = frame
  const { data, info } = await sharp(art).ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  expect(info.width / info.height).toBeCloseTo(ratio, 1)
  /** How much covers the face, around its middle, at a share of the hole's radius. */
  const coverAt = (share: number) =>
    Array.from({ length: 16 }, (_, i) => {
      const [turn, reach] = [(i * Math.PI) / 8, (share * d * info.width) / 2]
      const x = Math.round(cx * info.width + reach * Math.cos(turn) - 0.5)
      const y = Math.round(cy * info.height + reach * Math.sin(turn) - 0.5)
      return data[(y * info.width + x) * 4 + 3] ?? 0
    })
  expect(Math.max(...coverAt(0.93))).toBeLessThan(30)
  expect(Math.min(...coverAt(1.045))).toBeGreaterThan(200)
})
