import type { MovieOrder } from './movieWorker'
import type { Movie } from './readMovie'

export type OpenStage = { play(): void; rest(): void; close(): void }

let worker: Worker | null = null
let numbers = 0
/** Movies that the worker has, and how many stages show each. */
const kept = new Map<Movie, { id: number; stages: number }>()
const ends = new Map<number, () => void>()

function send(order: MovieOrder, ...given: Transferable[]): void {
  if (!worker) {
    worker = new Worker(new URL('./movieWorker', window.location.href))
    worker.onmessage = ({ data: stage }: MessageEvent<number>) => ends.get(stage)?.()
  }
  worker.postMessage(order, given)
}

/**
 * Shows a movie on a canvas that fills `box`, drawn beside the page's own thread. To the browser it is a single
 * picture: with one for each sprite, a full room had hundreds to look after whenever anything changed.
 */
export function openStage(box: HTMLElement, movie: Movie, scale: number, loops: number, onEnd: () => void): OpenStage {
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil(movie.width * scale * window.devicePixelRatio)
  canvas.height = Math.ceil(movie.height * scale * window.devicePixelRatio)
  canvas.style.width = '100%'
  canvas.style.height = '100%'
  box.append(canvas)

  const film = kept.get(movie) ?? { id: ++numbers, stages: 0 }
  if (film.stages++ === 0) send({ do: 'keep', id: film.id, movie })
  kept.set(movie, film)

  const stage = ++numbers
  ends.set(stage, onEnd)
  const drawn = canvas.transferControlToOffscreen()
  send({ do: 'open', stage, canvas: drawn, movie: film.id, loops }, drawn)
  return {
    play: () => send({ do: 'play', stage }),
    rest: () => send({ do: 'rest', stage }),
    close() {
      canvas.remove()
      ends.delete(stage)
      send({ do: 'close', stage })
      if (--film.stages > 0) return
      kept.delete(movie)
      send({ do: 'forget', id: film.id })
    },
  }
}
