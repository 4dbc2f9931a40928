/*
 * Produces, for each of three levels, a still back and front of a round button and short films of
 * light bursting behind and before it; from level 2 on there is also a firework. A level's entry
 * sets colours, stone, metal and number of sparks. The films consist of actors that name their
 * pictures, and burstPictures supplies the pictures under those names. Some emoji are loaded with
 * await at the top of the module, so importing it waits for them.
 */
import { crown, stone } from './gems'
import { blossom, emoji, glow, rays, shockwave, spark, star } from './glow'
import { glowing } from './light'
import { type Actor, soften, span, spray, stage } from './motion'
import { lamp } from './plaque'
import { around, at, type Drawing, type Material, materials, sparkle, svg } from './style'

/** The round button that people tap on for more of a gift: its faces, and what bursts around it. */
type Level = {
  /**
   * Both materials serve as gradient ids in the markup; the metal is also looked up in materials
   * for its darkest line around the rim.
   */
  gem: Material
  metal: Material
  /**
   * Steps around the stone. Each ring draws two triangles a step, so 10 facets make 20 triangles.
   */
  facets: number
  /** On its rim. */
  jewels: string
  /** On top of the present. */
  crest?: string
  /** Light around it. */
  colours: [string, string]
  sparks: number
}

/**
 * The keys end up in file names, seeds and the tests for extras. A new level also needs an entry
 * in things, or the spray in front gets an empty list of pictures.
 */
const levels: Record<number, Level> = {
  1: { gem: 'emerald', metal: 'silver', facets: 10, jewels: '', colours: ['#35ffc8', '#19c8ff'], sparks: 18 },
  2: {
    gem: 'violet',
    metal: 'silver',
    facets: 12,
    jewels: around(4, 50, 50, stone('magenta', 50, 8.5, 4.2, 0.9), 45),
    colours: ['#b06aff', '#ff5ad0'],
    sparks: 26,
  },
  3: {
    gem: 'ruby',
    metal: 'gold',
    facets: 14,
    jewels: around(5, 50, 50, stone('cyan', 50, 8.5, 3.6, 0.9), 36),
    crest: crown('gold', 50, 28, 26, 5, { stroke: 1.1 }) + stone('ruby', 50, 25, 2.8, 0.7),
    colours: ['#ffc23d', '#ff3f6c'],
    sparks: 36,
  },
}

/** A cut stone seen from above: light at the top left, dark at the bottom right. */
function cutStone(gem: Material, facets: number): string {
  const step = 360 / facets
  // A triangle with two corners on the first radius and one on the second. lean says how far along
  // the step the single corner lies; 0.5 puts it halfway. Swapping the radii makes the triangle
  // point the other way.
  const piece = (inner: number, outer: number, i: number, lean: number) => {
    const points = [
      at(50, 50, inner, i * step),
      at(50, 50, outer, (i + lean) * step),
      at(50, 50, inner, (i + 1) * step),
    ]
    // Takes the angle halfway along the triangle's base, shifted by 45 degrees. With 10 facets and
    // i = 3 that is 126 + 45 = 171 degrees, a cosine of -0.988, hence black at an opacity of
    // 0.366. The added 0.03 keeps facets visible where the cosine is near 0.
    const shade = Math.cos((((i + 0.5) * step + 45) * Math.PI) / 180)
    return `<polygon points="${points.join(' ')}" fill="${shade > 0 ? '#fff' : '#000'}" fill-opacity="${(Math.abs(shade) * 0.34 + 0.03).toFixed(3)}"/>`
  }
  // The second triangle starts half a step later with the radii swapped, so the two sorts
  // interlock and fill the ring without gaps.
  const ring = (inner: number, outer: number) =>
    Array.from({ length: facets }, (_, i) => piece(inner, outer, i, 0.5) + piece(outer, inner, i + 0.5, 0.5)).join('')
  // The plain disc shows inside radius 25, as the flat top of the stone, and a little beyond the
  // straight outer edges.
  return `<circle cx="50" cy="50" r="39" fill="url(#${gem})"/>${ring(25, 39.5)}`
}

/** Behind the front face: rim, stone and its light. */
const back = ({ gem, metal, facets, jewels, colours: [light] }: Level) =>
  svg(
    100,
    glowing(`<circle cx="50" cy="50" r="41" fill="none" stroke="${light}" stroke-width="5"/>`, 2.6, 0.9) +
      `<circle cx="50" cy="50" r="43.500" fill="${materials[metal][3]}"/>
      <circle cx="50" cy="50" r="42.500" fill="url(#${metal})"/>
      <circle cx="50" cy="50" r="39.500" fill="url(#${metal}-back)"/>` +
      cutStone(gem, facets) +
      lamp('heart', 50, 50, 27, light, 0.55) +
      jewels,
  )

/** A fist would be rude, a plus too plain: a wrapped gift under a polished dome. */
const present = await emoji('1f381', 200)

/**
 * The present is embedded as base64, so quotes and brackets in its own markup can't end the
 * attribute. The empty default for crest keeps the word undefined out of the drawing.
 */
const front = ({ colours: [light], crest = '' }: Level) =>
  svg(
    100,
    `<defs><linearGradient id="dome" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
    ${lamp('under', 50, 52, 30, light, 0.5)}
    <image x="27" y="26" width="46" height="46" href="data:image/svg+xml;base64,${Buffer.from(present.svg).toString('base64')}"/>
    <path d="M17 40C20 22 34 13.500 50 13.500S80 22 83 40C74 30 62 27 50 27S26 30 17 40Z" fill="url(#dome)"/>
    ${crest}${sparkle(27, 27, 11)}${sparkle(75, 68, 7)}`,
  )

const SIDE = 200
const MIDDLE = SIDE / 2

/**
 * The keys are the names that actors use for their picture; renaming one means changing swell,
 * bloom, spray and things as well.
 */
const burstPictures = async ({ colours: [first, second] }: Level) => ({
  glow: glow(first, 0.9, second),
  wave: shockwave(first, 400),
  wave2: shockwave(second, 400),
  rays: rays(first, 20, 400, 1, second),
  first: spark(first),
  second: spark(second),
  star: star(first),
  blossom: blossom('#ffffff', first, 360),
  blossom2: blossom(first, second, 360, 2),
  coin: await emoji('1fa99', 56),
  heart: await emoji('1f496', 56),
  gem: await emoji('1f48e', 56),
})

const swell = (picture: string, size: number, from: number, until: number, turn = 0): Actor => ({
  picture,
  size,
  light: true,
  // Grows from 0.45 of its size to the whole while it fades; halfway through, alpha is still about
  // 0.67. A share of 0 gives an alpha of 1, so the time before from needs its own test, or the
  // picture would show too early.
  move: (time) => {
    const share = span(time, from, until)
    return {
      x: MIDDLE,
      y: MIDDLE,
      turn: turn * share,
      scale: 0.45 + 0.55 * soften(share),
      alpha: time < from ? 0 : 1 - share ** 1.6,
    }
  },
})

/**
 * Rays join from level 2 and a second wave at level 3. The last sparks start at 0.1 and live 0.85
 * at most, so they are gone at 0.95, before the film's one second is over.
 */
const behind = (level: number, { sparks }: Level) => [
  swell('glow', 200, 0, 0.8),
  ...(level > 1 ? [swell('rays', 196, 0, 0.9, 30)] : []),
  swell('wave', 190, 0, 0.6),
  ...(level > 2 ? [swell('wave2', 198, 0.15, 0.85)] : []),
  ...spray({
    pictures: ['first', 'second', 'star'],
    count: sparks,
    seed: level,
    from: [MIDDLE, MIDDLE, 20, 20],
    at: [0, 0.1],
    life: [0.5, 0.85],
    size: [9, 20],
    speed: [140, 330],
    drag: 3.4,
    light: true,
  }),
]

/**
 * The names have to be keys of burstPictures. At level 3 the coin stands twice and so makes up
 * half of the list.
 */
const things: Record<number, string[]> = { 1: ['star'], 2: ['heart', 'star'], 3: ['coin', 'gem', 'coin', 'heart'] }

/** In front of the button: little, and only upwards, so that its number stays readable. */
const before = (level: number) =>
  spray({
    pictures: things[level] ?? [],
    count: 4 + level * 3,
    seed: level + 5,
    from: [MIDDLE, MIDDLE - 10, 26, 10],
    at: [0, 0.12],
    life: [0.6, 0.86],
    size: [15, 24],
    speed: [130, 250],
    towards: [-65, 65],
    gravity: 420,
    spin: 0.4,
    tumble: level > 1,
    light: level === 1,
  })

const bloom = (picture: string, x: number, y: number, size: number, start: number, lasts: number): Actor => ({
  picture,
  size,
  light: true,
  // Sinks by 10 units while it opens. Squaring the share holds the light longer than a straight
  // fade would: 0.75 is left at half time. The latest rocket starts at 0.5 and lasts 0.85, so it
  // ends within the firework's 1.5 seconds.
  move: (time) => {
    const share = span(time, start, start + lasts)
    return { x, y: y + 10 * share, scale: 0.12 + 0.88 * soften(share), alpha: time < start ? 0 : 1 - share ** 2 }
  },
})

/** Rockets that burst above the button, one after another. On 240 × 240 units. */
const firework = (level: number): Actor[] =>
  (
    [
      [84, 88, 0, 1.1],
      [168, 74, 0.2, 0.95],
      [126, 152, 0.38, 0.95],
      [188, 160, 0.5, 0.65],
      [50, 172, 0.56, 0.65],
    ] as const
  )
    .slice(0, level === 2 ? 2 : 4)
    .flatMap(([x, y, start, size], i) => [
      bloom('glow', x, y, 130 * size, start, 0.3),
      bloom(i % 2 ? 'blossom2' : 'blossom', x, y, 136 * size, start, 0.85),
      ...spray({
        pictures: i % 2 ? ['second', 'second', 'star'] : ['first', 'first', 'star'],
        count: 8,
        seed: i + level * 10,
        from: [x, y, 2, 2],
        at: [start, start + 0.03],
        life: [0.6, 0.86],
        size: [8, 16],
        speed: [150 * size, 240 * size],
        drag: 3.2,
        gravity: 60,
        light: true,
      }),
    ])

/**
 * The levels are prepared side by side, yet Promise.all keeps their order, and flat turns the
 * lists into one.
 */
export const drawings: Drawing[] = (
  await Promise.all(
    Object.entries(levels).map(async ([name, level]): Promise<Drawing[]> => {
      const number = Number(name)
      const pictures = await burstPictures(level)
      // Films are laid out on 200 units and come out 280 pixels wide, so sizes and speeds above
      // are in units, not pixels.
      const burst = (part: string, actors: Actor[]): Drawing => ({
        path: `assets/combo/lv${name}_${part}.webp`,
        movie: stage({ width: SIDE, fps: 18, seconds: 1 }, actors),
        pixels: 280,
        pictures,
        quality: 24,
      })
      const face = { width: 300, photo: true }
      return [
        { ...face, path: `assets/images/combo/combo_bg_lv${name}.webp`, svg: back(level) },
        {
          ...face,
          path: `assets/images/combo/combo_fg_lv${name}.webp`,
          over: { path: `assets/images/combo/combo_bg_lv${name}.webp` },
          svg: front(level),
        },
        burst('bg', behind(number, level)),
        burst('fg', before(number)),
        ...(number > 1
          ? [
              {
                path: `assets/combo/lv${name}_firework.webp`,
                movie: stage({ width: 240, fps: 16, seconds: 1.5 }, firework(number)),
                pixels: 300,
                pictures,
                quality: 24,
              },
            ]
          : []),
      ]
    }),
  )
).flat()
