import { POSE_SIZE } from './pose'
import type { Movie } from './readMovie'

/** What a page wants of the worker. It gives movies and stages their numbers. */
export type MovieOrder =
  | { do: 'keep'; id: number; movie: Movie }
  | { do: 'forget'; id: number }
  | { do: 'open'; stage: number; canvas: OffscreenCanvas; movie: number; loops: number }
  | { do: 'play' | 'rest' | 'close'; stage: number }

type Film = {
  movie: Movie
  /** One for each sprite. Missing until they are decoded. */
  pictures?: (ImageBitmap | null)[]
}

type Stage = {
  id: number
  context: OffscreenCanvasRenderingContext2D
  film: Film
  /** 0: for ever. */
  loops: number
  /** 0 until its first frame shows. */
  startedAt: number
  /** In rounds, as is `until`. */
  played: number
  until: number
  /** The one on show. */
  frame: number
}

const films = new Map<number, Film>()
const stages = new Map<number, Stage>()
/** Those with something left to draw. */
const busy = new Set<Stage>()

addEventListener('message', ({ data: order }: MessageEvent<MovieOrder>) => {
  if (order.do === 'keep') keep(order.id, order.movie)
  else if (order.do === 'forget') films.delete(order.id)
  else if (order.do === 'open') open(order)
  else change(stages.get(order.stage), order.do)
})

async function keep(id: number, movie: Movie) {
  const film: Film = { movie }
  films.set(id, film)
  // Many sprites share a picture.
  const decoded = new Map<string, Promise<ImageBitmap | null>>()
  const pictureAt = (uri: string) => decoded.get(uri) ?? decode(uri)
  for (const { uri } of movie.sprites) decoded.set(uri, pictureAt(uri))
  film.pictures = await Promise.all(movie.sprites.map(({ uri }) => pictureAt(uri)))
}

async function decode(uri: string): Promise<ImageBitmap | null> {
  const file = await (await fetch(uri)).blob()
  return createImageBitmap(file).catch(() => null)
}

/** One that ends begins at once. Others show how they begin, until they are told to play. */
function open({ stage: id, canvas, movie, loops }: Extract<MovieOrder, { do: 'open' }>) {
  const context = canvas.getContext('2d')
  const film = films.get(movie)
  if (!context || !film) return
  const stage: Stage = { id, context, film, loops, startedAt: 0, played: 0, until: loops, frame: -1 }
  stages.set(id, stage)
  animate(stage)
}

function change(stage: Stage | undefined, wish: 'play' | 'rest' | 'close') {
  if (!stage) return
  if (wish === 'close') {
    stages.delete(stage.id)
    busy.delete(stage)
    return
  }
  // One that ends has to end, whoever looks on.
  if (stage.loops > 0) return
  if (wish === 'rest') {
    stage.until = Math.ceil(stage.played)
    return
  }
  if (!busy.has(stage)) Object.assign(stage, { startedAt: 0, played: 0 })
  stage.until = Number.POSITIVE_INFINITY
  animate(stage)
}

function animate(stage: Stage) {
  if (busy.size === 0) requestAnimationFrame(drawAll)
  busy.add(stage)
}

function drawAll(now: number) {
  for (const stage of busy) {
    const { film, loops, until } = stage
    if (!film.pictures) continue
    const { frames, rate } = film.movie
    stage.startedAt ||= now
    stage.played = ((now - stage.startedAt) * rate) / 1000 / frames
    const isOver = stage.played >= until
    const last = loops > 0 ? frames - 1 : 0
    const frame = isOver ? last : Math.floor((stage.played % 1) * frames)
    // Movies have fewer frames than screens.
    if (frame !== stage.frame) draw(stage, film.pictures, frame)
    stage.frame = frame
    if (!isOver) continue
    busy.delete(stage)
    if (loops > 0) self.postMessage(stage.id)
  }
  if (busy.size > 0) requestAnimationFrame(drawAll)
}

function draw({ context, film: { movie } }: Stage, pictures: (ImageBitmap | null)[], frame: number) {
  const { width, height } = context.canvas
  context.setTransform(1, 0, 0, 1, 0, 0)
  context.clearRect(0, 0, width, height)
  for (const [i, { poses, ...box }] of movie.sprites.entries()) {
    const pose = poses.subarray(frame * POSE_SIZE, (frame + 1) * POSE_SIZE)
    const [opacity = 0, x = 0, y = 0, turn = 0, wide = 0, high = 0, lean = 0] = pose
    const picture = pictures[i]
    if (!picture || opacity === 0) continue
    context.setTransform(width / movie.width, 0, 0, height / movie.height, 0, 0)
    // Poses turn and stretch a picture about its middle.
    context.translate(x + box.width / 2, y + box.height / 2)
    context.rotate(turn)
    context.scale(wide, high)
    context.rotate(lean)
    context.globalAlpha = opacity
    context.drawImage(picture, -box.width / 2, -box.height / 2, box.width, box.height)
  }
}
