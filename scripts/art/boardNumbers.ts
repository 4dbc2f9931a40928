/*
 * Makes the digits 1, 2 and 3 in gold, silver and bronze. The same outline serves twice: blurred
 * and shifted to the lower right as a shadow, then as the shape that `metal` works.
 */
import { letters } from './letters'
import { wrought } from './metalwork'
import type { Drawing } from './style'

/** On the steps of a podium, as if chiselled. */
export const drawings: Drawing[] = (['gold', 'silver', 'bronze'] as const).map((material, i) =>
  wrought({
    path: `assets/images/rankings/number_${i + 1}.webp`,
    width: 72,
    height: 72,
    draw: async (metal) => {
      const digit = await letters(`${i + 1}`, 36, 7, i ? 40 : 30)
      // `SourceAlpha` takes only the digit's shape, so the shadow is black.
      return `<defs><filter id="cut" x="-20%" y="-20%" width="140%" height="140%"><feOffset in="SourceAlpha" dx="1.500" dy="2.500"/><feGaussianBlur stdDeviation="1.500"/></filter></defs>
        <g filter="url(#cut)" opacity="0.7">${digit}</g>${await metal(digit, { material, bevel: 5, light: 0.04 })}`
    },
  }),
)
