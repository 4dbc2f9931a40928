/*
 * Builds a small figure from two pictures, a body and an arm, that move as one. A shared pose is
 * worked out from the script's times, and each picture is then pinned to it at an offset from the
 * feet, so both lean, squash and stretch together.
 */
import { MIDDLE } from '../gifts/giftStage'
import { type Actor, gather, glide, shown, span } from '../motion'

/**
 * Times must run in the order boards, lands, follows. As y grows downwards, top is the smaller
 * number of the two heights.
 */
type Script = { boards: number; lands: number; follows: number; top: number; floor: number }

/** Floats down from the saucer, waves and hops, and follows it as a star. */
export function passenger({ boards, lands, follows, top, floor }: Script): Actor[] {
  /** The passenger's feet are at `y`. */
  function place(time: number) {
    const down = glide(span(time, boards, lands))
    const floats = 1 - span(time, lands - 0.1, lands)
    const hops = [lands + 0.55, lands + 0.95, follows - 0.1]
    // Takes the highest of the hops instead of their sum, so two that overlap cannot lift the
    // figure twice as far.
    const hop = Math.max(...hops.map((start) => Math.sin(Math.PI * span(time, start, start + 0.34))))
    // Squashes for 0.2 seconds after the landing and after each hop, which lasts 0.34.
    const squash = Math.max(
      ...[lands, ...hops.map((start) => start + 0.34)].map((start) =>
        Math.sin(Math.PI * span(time, start, start + 0.2)),
      ),
    )
    const go = gather(span(time, follows, follows + 0.35))
    return {
      x: MIDDLE,
      y: top + (floor - top) * down - 62 * hop - 330 * go,
      turn: 9 * Math.sin(time * 6) * floats + 3 * Math.sin(time * 7) * (1 - floats),
      scaleX: (1 + 0.1 * squash) * (1 - 0.9 * go),
      scaleY: (1 - 0.13 * squash) * (1 + 0.5 * go),
      scale: 0.3 + 0.7 * span(down, 0, 0.7),
      alpha: shown(time, boards, follows + 0.36, 0.12, 0.08),
    }
  }

  /** Units of the alien's own size, from its feet. */
  const UNIT = 152
  const figure = (
    picture: string,
    size: [number, number],
    right: number,
    up: number,
    turn: (time: number) => number,
  ): Actor => ({
    picture,
    size,
    move: (time) => {
      // The offset is scaled before it is turned, so a squashed body also lowers the shoulder and
      // the arm stays attached.
      const { x, y, scale, scaleX, scaleY, ...rest } = place(time)
      const [w, h] = [scale * scaleX * UNIT, scale * scaleY * UNIT]
      const lean = (rest.turn * Math.PI) / 180
      return {
        x: x + w * right * Math.cos(lean) + h * up * Math.sin(lean),
        y: y + w * right * Math.sin(lean) - h * up * Math.cos(lean),
        turn: rest.turn + turn(time),
        scaleX: scale * scaleX,
        scaleY: scale * scaleY,
        alpha: rest.alpha,
      }
    },
  })

  const wave = (time: number) => {
    // Lifts the arm from -140 to about -70 degrees, where it swings by 22 to either side.
    const raised = glide(span(time, lands + 0.1, lands + 0.35))
    return -140 + raised * (70 + 22 * Math.sin((time - lands) * 17))
  }

  return [figure('arm', [190, 190], -0.24, 0.93, wave), figure('alien', [228, 380], 0, 1.1, () => 0)]
}
