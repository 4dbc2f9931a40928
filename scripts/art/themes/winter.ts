/*
 * Paints a snowy night by laying one picture over another from back to front: sky, moon,
 * mountains, woods, the hill with its cabin, near firs, a drift in front and the flakes.
 * `cabinNight` holds that order and works on a single `picture` throughout, which `lay` changes in
 * place. The strings and curves above it are fixed when the module loads, so each width gets the
 * same scenery. `winter` is the still picture with the flakes in it.
 */
import { between, chance } from '../motion'
import { bloom, blurred, quiet } from './light'
import { mountains } from './mountains'
import { clouds, drawn, lay, noise, ramp, rgb, type Scene, shaded } from './paint'
import { fir, hill, shine, stars } from './shapes'

/**
 * Pairs of a y and a colour. `cabinNight` asks `ramp` by y alone, so the sky does not change from
 * side to side.
 */
const air = [
  [0, rgb('#071238')],
  [80, rgb('#123070')],
  [150, rgb('#2c62a8')],
  [210, rgb('#8ac0e8')],
] as const

/**
 * The height of the ridge at x, where a smaller y is higher. Before `clouds` roughens it, the two
 * bells put peaks near y = 109 at x = 78 and near y = 132 at x = 190.
 */
const far = (x: number) =>
  176 - 66 * Math.exp(-(((x - 78) / 44) ** 2)) - 44 * Math.exp(-(((x - 190) / 60) ** 2)) - 18 * clouds(x / 16, 3, 5)
/**
 * The edge of the snow the cabin stands on. At the cabin's x = 168 the sine brings it to about
 * 213, before `clouds`, so walls that end at 236 reach down onto the snow instead of floating over
 * the skyline.
 */
const slope = (x: number) => 222 + 9 * Math.sin(x / 38 + 0.6) + 5 * clouds(x / 22, 5)

/** A fir under snow: the same tree three times, each smaller, brighter and higher. */
function snowyFir(x: number, foot: number, height: number, seed: number): string {
  // The transforms apply from right to left: the foot goes to the origin, the tree shrinks there,
  // then returns a little to the left and higher by 3% of its height. Scaled without that first
  // move, it would also slide across the picture.
  const snow = [0.93, 0.78].map(
    (size, i) =>
      `<g transform="translate(${x - height * 0.02} ${foot - height * 0.03}) scale(${size} 0.980) translate(${-x} ${-foot})" fill="${i ? '#f2f9ff' : '#7fb0de'}" opacity="${i ? 0.9 : 0.75}">${fir(x, foot, height, seed)}</g>`,
  )
  // Snow shows inside nine bough shapes, from the tip at i = 0 to a ninth of the height above the
  // foot at i = 8. The id of the clip holds the seed, so firs in one drawing need different seeds,
  // or they would share one clip.
  return `<g fill="#0c2344">${fir(x, foot, height, seed)}</g><g clip-path="url(#boughs${seed})">${snow.join('')}</g>
    <clipPath id="boughs${seed}">${Array.from({ length: 9 }, (_, i) => {
      const [y, half] = [foot - height * (1 - i / 9), height * 0.03 + height * 0.022 * i]
      return `<path d="M${x - half * 1.15} ${y + height * 0.075}Q${x - half * 0.3} ${y + height * 0.035} ${x} ${y + height * 0.055}T${x + half * 0.7} ${y + height * 0.05}L${x} ${y - height * 0.035}Z"/>`
    }).join('')}</clipPath>`
}

/**
 * The cabin's middle line, and a level 4 above the foot of its walls. The hut and its glow both
 * hang on these two, so they move together.
 */
const [X, Y] = [168, 232]
/** Logs, a thick white roof, and light in every window. */
const cabin = `
  ${shine(X, Y - 12, 78, '#ffa23c', 0.6)}
  <path d="M${X - 34} ${Y - 24}H${X + 34}V${Y + 4}H${X - 34}Z" fill="#5a2f1c"/>
  ${[0, 1, 2, 3, 4, 5].map((i) => `<path d="M${X - 36} ${Y - 21.5 + i * 4.7}H${X + 36}" stroke="${i % 2 ? '#7c4526' : '#693820'}" stroke-width="4.200" stroke-linecap="round"/>`).join('')}
  <path d="M${X - 26} ${Y - 26}L${X} ${Y - 52}L${X + 26} ${Y - 26}Z" fill="#6e3c22"/>
  <rect x="${X + 15}" y="${Y - 58}" width="8" height="20" fill="#4a2a24"/><path d="M${X + 13.5} ${Y - 57}Q${X + 19} ${Y - 63} ${X + 24.5} ${Y - 57}Z" fill="#f4faff"/>
  <path d="M${X - 45} ${Y - 19}Q${X - 42} ${Y - 27} ${X - 34} ${Y - 31}L${X - 5} ${Y - 57}Q${X} ${Y - 62} ${X + 5} ${Y - 57}L${X + 34} ${Y - 31}Q${X + 42} ${Y - 27} ${X + 45} ${Y - 19}Q${X + 38} ${Y - 16} ${X + 33} ${Y - 22}L${X} ${Y - 50}L${X - 33} ${Y - 22}Q${X - 38} ${Y - 16} ${X - 45} ${Y - 19}Z" fill="#eaf4ff"/>
  <path d="M${X - 33} ${Y - 22}L${X} ${Y - 50}L${X + 33} ${Y - 22}" fill="none" stroke="#86a9d6" stroke-width="1.400"/>
  <g fill="#ffd674" stroke="#3a1c10" stroke-width="1.100"><rect x="${X - 28}" y="${Y - 18}" width="14" height="12" rx="1"/><rect x="${X + 14}" y="${Y - 18}" width="14" height="12" rx="1"/><circle cx="${X}" cy="${Y - 35}" r="5"/><path d="M${X - 6} ${Y + 5}V${Y - 12}Q${X} ${Y - 18} ${X + 6} ${Y - 12}V${Y + 5}Z" fill="#a0522c"/></g>
  <path d="M${X - 21} ${Y - 18}V${Y - 6}M${X - 28} ${Y - 12}H${X - 14}M${X + 21} ${Y - 18}V${Y - 6}M${X + 14} ${Y - 12}H${X + 28}M${X} ${Y - 40}V${Y - 30}M${X - 5} ${Y - 35}H${X + 5}" stroke="#3a1c10" stroke-width="0.800"/>
  <g fill="#f4faff"><path d="M${X - 30} ${Y - 5}Q${X - 21} ${Y - 8} ${X - 12} ${Y - 5}ZM${X + 12} ${Y - 5}Q${X + 21} ${Y - 8} ${X + 30} ${Y - 5}Z"/></g>
  ${Array.from({ length: 17 }, (_, i) => {
    const share = i / 16
    const [x, y] = [X - 40 + 80 * share, Y - 18 - 32 * (1 - Math.abs(2 * share - 1)) + 3.5]
    const colour = ['#ff5a5a', '#ffd24a', '#5affa0', '#5ad2ff'][i % 4] ?? '#ffffff'
    return `${shine(x, y, 5, colour, 0.8)}<circle cx="${x}" cy="${y}" r="1" fill="${colour}"/>`
  }).join('')}`

/**
 * Its `wide` filter is defined in `ground`, so it has to stay in the same drawing as that.
 */
const glowOnSnow = `<ellipse cx="${X}" cy="${Y + 18}" rx="66" ry="16" fill="#ffb45a" opacity="0.450" filter="url(#wide)"/>`

const flakes = Array.from({ length: 240 }, (_, i) => {
  // The cube makes big flakes rare: a chance of 0.5 gives a radius of 0.54, while 1 gives 1.85.
  const size = 0.35 + 1.5 * chance(i * 3.3) ** 3
  // Place, size and opacity each take another multiple of `i`, so they do not rise and fall
  // together.
  return `<circle cx="${between(0, 270, i * 1.9).toFixed(1)}" cy="${between(0, 330, i * 5.7).toFixed(1)}" r="${size.toFixed(2)}" opacity="${between(0.4, 0.95, i).toFixed(2)}"/>`
}).join('')

/** A hut in the snow. `isEmpty` leaves out the flakes, which a film lets fall. */
export const cabinNight = async (width: number, isEmpty: boolean) => {
  const picture = shaded(width, (_, y) => ramp(air, y))
  const moon = `${shine(64, 52, 80, '#dcecff', 0.7)}<circle cx="64" cy="52" r="15" fill="#f8fbff"/><g fill="#c6d8ee" opacity="0.700"><circle cx="59" cy="48" r="3.200"/><circle cx="69" cy="57" r="4"/><circle cx="66" cy="44" r="1.800"/></g>`
  lay(picture, await drawn(width, stars(380, 170, 5) + moon))
  lay(picture, mountains(width, far, [rgb('#1f4a86'), rgb('#4f83bd'), rgb('#f2faff')], 96))
  const woods = [0, 1].map((row) => {
    // Trees 6.1 apart run from x = -3 past 270, so neither side is left bare. Seeds 0 to 45 and 50
    // to 95 keep the two rows from repeating each other's trees.
    const trees = Array.from({ length: 46 }, (_, i) =>
      fir(
        i * 6.1 + row * 3 - 3,
        206 + row * 12,
        (22 + 22 * noise(i / 3, row * 4 + 2)) * (1 + row * 0.15),
        i + row * 50,
      ),
    )
    return `<g fill="${row ? '#15376a' : '#2f5f9a'}">${trees.join('')}</g>`
  })
  lay(picture, blurred(await drawn(width, woods.join('')), 0.3))
  const ground = `<linearGradient id="snow" gradientUnits="userSpaceOnUse" x1="0" y1="212" x2="0" y2="400"><stop offset="0" stop-color="#d6e9fb"/><stop offset="0.2" stop-color="#86afdc"/><stop offset="0.6" stop-color="#27497e"/><stop offset="1" stop-color="#0c1c3c"/></linearGradient>
    <filter id="wide" x="-40%" y="-80%" width="180%" height="260%"><feGaussianBlur stdDeviation="7"/></filter>
    <g fill="url(#snow)">${hill(slope)}</g>${glowOnSnow}`
  lay(picture, await drawn(width, ground + cabin))
  // It uses the id `snow` again with darker colours. That works because `ground` goes through
  // another call of `drawn`; joined into one drawing, the two gradients would clash.
  const front = `<linearGradient id="snow" gradientUnits="userSpaceOnUse" x1="0" y1="250" x2="0" y2="350"><stop offset="0" stop-color="#a9cbec"/><stop offset="0.25" stop-color="#4f7cb6"/><stop offset="1" stop-color="#122a58"/></linearGradient><g fill="url(#snow)">${hill((x) => 262 + 16 * Math.sin(x / 50 + 2.4) + 5 * clouds(x / 20, 8))}</g>`
  // Laid before `front`, so that the drift can bury their feet: at x = 66 the fir ends at 262,
  // while the edge of the drift, before `clouds`, lies near 253.
  lay(
    picture,
    await drawn(
      width,
      `${snowyFir(28, 268, 150, 1)}${snowyFir(66, 262, 84, 2)}${snowyFir(246, 272, 168, 3)}${snowyFir(106, 254, 50, 4)}`,
    ),
  )
  lay(picture, await drawn(width, front))
  if (!isEmpty) lay(picture, await drawn(width, `<g fill="#fff">${flakes}</g>`))
  // These come after the last `lay`, so they work on the finished picture, with the flakes if
  // there are any.
  bloom(picture, 0.8, 6, 0.25)
  return quiet(picture, 0.2, 226, 350)
}

export const winter: Scene = (width) => cabinNight(width, false)
