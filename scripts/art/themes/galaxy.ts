/*
 * Paints a ringed planet before clouds of gas, above dark dunes. Gas, planet and rings are
 * computed per pixel from functions of a point in scene units, while stars and dunes are drawn as
 * SVG. Planet and rings are first combined in a picture of their own, since the rings pass both
 * behind and before the ball, and then laid over the sky. The dunes follow, and bloom and
 * darkening close the work.
 */
import { blank } from '../canvas'
import { bloom, quiet } from './light'
import { type Colour, clouds, drawn, lay, mix, noise, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { hill, shine, stars } from './shapes'

/**
 * The positions are not heights but brightness, from empty space at 0 to the hottest gas at 1.
 */
const gas = [
  [0, rgb('#03041a')],
  [0.3, rgb('#150f4a')],
  [0.48, rgb('#4a1a8c')],
  [0.62, rgb('#c02f9c')],
  [0.78, rgb('#ff7a8a')],
  [1, rgb('#fff0c8')],
] as const

/** Clouds of gas along a band, stirred so that they curl. */
const nebula = (x: number, y: number): Colour => {
  const [u, v] = [x / 70, y / 70]
  const stir = [clouds(u + 3, v + 1, 5), clouds(u + 8.2, v + 2.8, 5)] as const
  // Shifting the lookup by two other cloud values is what curls the gas; without `stir` it would
  // be plain clouds.
  const thick = clouds(u + 2.6 * stir[0], v + 2.6 * stir[1], 6)
  // The band follows a line through 135, 128 that climbs to the right, and `stir` shifts it by up
  // to 20 units either way. At 62 units from the line it has dropped to 37%.
  const band = Math.exp(-(((y - 128 + (x - 135) * 0.62 - 40 * (stir[0] - 0.5)) / 62) ** 2))
  const dust = rise(clouds(u * 2 + 9 + stir[1] * 2, v * 2, 5), 0.5, 0.72) * band
  // In the middle of the band, a thickness of 0.5 gives about 0.73 without dust and 0.35 under
  // full dust. Far outside only the last term is left, so the sky stays dark.
  const colour = ramp(gas, band * (0.25 + 1.05 * thick ** 1.3) * (1 - 0.55 * dust) + 0.1 * thick)
  const blue = rise(clouds(u * 0.9 + 20, v * 0.9 + 4 + stir[0], 5), 0.45, 0.75) * (1 - band * 0.6)
  return mix(colour, rgb('#1c8ad8'), blue * 0.42)
}

const PLANET = { x: 198, y: 108, size: 36 }
/**
 * In radians, and shared by the ball's bands and the rings so that both tilt alike.
 */
const lean = -0.42

/** A banded ball in the light of a sun at the left. */
function planet(x: number, y: number): Colour | null {
  const [dx, dy] = [(x - PLANET.x) / PLANET.size, (y - PLANET.y) / PLANET.size]
  const out = Math.hypot(dx, dy)
  if (out > 1) return null
  // How far the ball bulges towards the viewer here: 1 in the middle, 0 at the edge.
  const depth = Math.sqrt(1 - out * out)
  const up = dy * Math.cos(lean) - dx * Math.sin(lean)
  const along = dx * Math.cos(lean) + dy * Math.sin(lean)
  const swirl = 0.5 * clouds(along * 1.6 + 4, up * 7, 4)
  const bands = 0.5 + 0.5 * Math.sin(up * 11 + swirl * 5) * (0.6 + 0.4 * noise(up * 9, 3))
  // The three factors form a direction of length 1 towards the sun, so this is the usual cosine
  // shading: 0.55 in the middle, 0 on the side turned away.
  const light = Math.max(0, -0.72 * dx - 0.42 * dy + 0.55 * depth)
  const skin = ramp(
    [
      [0, rgb('#b8478c')],
      [0.4, rgb('#ff9a7a')],
      [0.75, rgb('#ffd9a0')],
      [1, rgb('#fff4dc')],
    ],
    bands,
  )
  const rim = rise(out, 0.82, 1) * light
  return skin.map((c, i) => c * (0.05 + 1.05 * light) + ([0.4, 0.5, 0.9][i] as number) * rim * 0.6) as Colour
}

/** Its rings, the half before it or behind it, with the planet's shadow across them. */
function rings(x: number, y: number, isFront: boolean): [colour: Colour, cover: number] | null {
  const [dx, dy] = [(x - PLANET.x) / PLANET.size, (y - PLANET.y) / PLANET.size]
  const [along, up] = [dx * Math.cos(lean) + dy * Math.sin(lean), dy * Math.cos(lean) - dx * Math.sin(lean)]
  // y grows downwards, so the front half is the lower one. A point exactly on the axis counts as
  // behind, so no point belongs to both halves.
  if (up > 0 !== isFront) return null
  // Dividing by 0.24 turns the flat ellipse back into a circle, so distances count in planet
  // radii.
  const out = Math.hypot(along, up / 0.24)
  if (out < 1.35 || out > 2.35) return null
  const grooves = 0.35 + 0.65 * noise(out * 26, 5)
  // Soft at both edges, with a dark gap around 1.92 where just 15% is left.
  const cover = grooves * rise(out, 1.35, 1.42) * (1 - rise(out, 2.2, 2.35)) * (Math.abs(out - 1.92) < 0.035 ? 0.15 : 1)
  const shade = !isFront && along > 0.2 && Math.abs(up / 0.24 + 0.35 * along) < 0.95 ? 0.25 : 1
  return [mix(rgb('#c27ad0'), rgb('#ffe6c0'), noise(out * 9, 1)).map((c) => c * shade) as Colour, cover * 0.9]
}

const dunes = `<linearGradient id="sand" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5a2a7c"/><stop offset="0.3" stop-color="#1c1040"/><stop offset="1" stop-color="#05030f"/></linearGradient>
  <g fill="#3a1c68">${hill((x) => 226 - 22 * clouds(x / 50, 4, 5) - 14 * Math.sin(x / 44 + 1))}</g>
  <g fill="url(#sand)">${hill((x) => 258 - 26 * clouds(x / 70, 9, 3) + 14 * Math.sin(x / 52))}</g>`

/** Somewhere far out: a ringed planet before the clouds in which stars are born. */
export const galaxy: Scene = async (width) => {
  const picture = shaded(width, nebula)
  lay(picture, await drawn(width, `${stars(900, 330, 3)}${stars(260, 300, 31, ['#ffd9f0', '#bfe0ff'])}`))
  const big = [
    [58, 42, 20, '#9fd8ff'],
    [104, 150, 15, '#ffb0e0'],
    [236, 30, 13, '#fff0c0'],
    [26, 168, 12, '#c0b0ff'],
  ] as const
  const crosses = big.map(
    ([x, y, size, colour]) =>
      `${shine(x, y, size, colour, 0.9)}<path d="M${x} ${y - size}L${x + 0.5} ${y}L${x} ${y + size}L${x - 0.5} ${y}ZM${x - size} ${y}L${x} ${y + 0.5}L${x + size} ${y}L${x} ${y - 0.5}Z" fill="#fff"/><circle cx="${x}" cy="${y}" r="1.200" fill="#fff"/>`,
  )
  lay(picture, await drawn(width, crosses.join('') + shine(PLANET.x - 8, PLANET.y - 6, 78, '#ff9ac0', 0.5)), true)
  const ball = blank(width, picture.height)
  const unit = WIDTH / width
  for (let i = 0; i < ball.data.length; i += 4) {
    const [x, y] = [((i / 4) % width) * unit, Math.floor(i / 4 / width) * unit]
    const [skin, front, back] = [planet(x, y), rings(x, y, true), rings(x, y, false)]
    // The front ring wins over the ball, and the ball over the ring behind it; where there is none
    // of them the pixel stays empty.
    const [colour, cover] = front ?? (skin ? [skin, 1] : (back ?? [[0, 0, 0], 0]))
    const under = front && skin ? skin : [0, 0, 0]
    const whole = front && skin ? 1 : cover
    // Colours are stored already multiplied by their cover. A front ring of cover 0.6 mixes with
    // 0.4 of the ball and is opaque, but beside the ball it keeps an alpha of 0.6.
    ball.data.set([...colour.map((c, n) => c * cover + (under[n] as number) * (1 - cover)), whole], i)
  }
  lay(picture, ball)
  lay(picture, await drawn(width, dunes))
  bloom(picture, 0.72, 5, 0.4)
  return quiet(picture, 0.25, 225, 390)
}
