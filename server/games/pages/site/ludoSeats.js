/*
 * Fills the plate in one corner with a player's face, name, note and die, and returns the handles
 * that change them during play. The countdown belongs to the seat itself, while the die is handed
 * out so that showDie can draw on it from outside.
 */
import { element } from './host.js'

// Whoever plays, in the corner of their colour.

const spots = { 1: [4], 2: [0, 8], 3: [0, 4, 8], 4: [0, 2, 6, 8], 5: [0, 2, 4, 6, 8], 6: [0, 2, 3, 5, 6, 8] }

/**
 * The nine cells are numbered row by row, so 3 lights 0, 4 and 8, a diagonal. A value of 0 lights
 * none and hides the die.
 */
export function showDie(die, value) {
  die.style.visibility = value ? '' : 'hidden'
  die.replaceChildren(
    ...Array.from({ length: 9 }, (_, i) => element('b', { className: spots[value]?.includes(i) ? '' : 'off' })),
  )
}

/** `corner`: 0 top left, 1 top right, 2 bottom left, 3 bottom right. */
export function createSeat(corner, { color, name = '', avatar }) {
  const plate = document.querySelectorAll('.plates > div')[corner]
  const face = element('div', { className: 'face' })
  const line = element('div', { className: 'name', text: name })
  const note = element('small')
  const die = element('i', { className: 'die' })
  face.append(avatar ? element('img', { src: avatar, alt: '' }) : element('span', { text: [...name][0] }))
  line.append(note)
  plate.style.setProperty('--colour', `var(--${color})`)
  plate.replaceChildren(face, line, die)
  showDie(die, 0)

  let clock
  return {
    die,
    note(text) {
      note.textContent = text
    },
    setTurn(ms) {
      // Stops the countdown of an earlier call first; otherwise two would write to the same face.
      clearInterval(clock)
      plate.classList.toggle('turn', ms > 0)
      const until = performance.now() + ms
      // The share of time left: 4 s into a turn of 10 s it is 0.6. The test for ms keeps a call
      // with 0 from dividing by it.
      const show = () => face.style.setProperty('--left', ms > 0 ? Math.max(0, (until - performance.now()) / ms) : 0)
      show()
      if (ms > 0) clock = setInterval(show, 200)
    },
    say(emoji) {
      const bubble = element('span', { className: 'says', text: emoji })
      // The bubble stays until its animation has ended.
      bubble.onanimationend = () => bubble.remove()
      plate.append(bubble)
    },
  }
}
