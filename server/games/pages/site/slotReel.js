import { element, emoji, play } from './host.js'

/** In parts of the page. */
const CELL = 8.5
/** So many pictures pass before the one that stays. */
const LOOP = 6
export const LANDING_MS = 650

export const symbolOf = (code) => element('img', { src: emoji(code), alt: '', draggable: false })

/** With this row in the middle, and half of its neighbours above and below. */
const middle = (row) => `translateY(${CELL / 2 - row * CELL}rem)`

/** Turns at once, and lands when the service has said where. `shown` is a place in `pictures`. */
export function createReel(parent, pictures, shown) {
  const box = element('div', { className: 'reel' })
  const strip = element('div', { className: 'strip' })
  box.append(strip)
  parent.append(box)

  const any = () => Math.floor(Math.random() * pictures.length)
  const fill = (places) => strip.replaceChildren(...places.map((place) => symbolOf(pictures[place])))
  let now = shown

  function rest() {
    box.classList.remove('running')
    fill([any(), now, any()])
    strip.style.transform = middle(1)
  }
  rest()
  return {
    rest,
    run() {
      const loop = Array.from({ length: LOOP }, any)
      fill([...loop, ...loop])
      box.classList.add('running')
    },
    land(place) {
      now = place
      box.classList.remove('running')
      fill([any(), now, ...Array.from({ length: LOOP }, any)])
      strip.style.transform = middle(1)
      // It runs a little too far, and falls back.
      strip.animate([{ transform: middle(LOOP) }, { transform: middle(1) }], {
        duration: LANDING_MS,
        easing: 'cubic-bezier(.2, .8, .35, 1.18)',
      })
      setTimeout(() => {
        play('newludo_token_move', { speed: 0.55, volume: 1.6 })
        navigator.vibrate?.(12)
      }, LANDING_MS * 0.6)
    },
    shine: () => strip.children[1].classList.add('won'),
  }
}
