import { element } from './element.js'

const place = document.querySelector('#voices')
let drawn = ''

const line = ({ name, part }) => element('p', { className: `voice ${part}` }, name, element('small', {}, part))

/** Who is in which voice room, and what their microphones do. */
export function showVoices(rooms) {
  const now = JSON.stringify(rooms)
  if (now === drawn) return
  drawn = now
  place.replaceChildren(
    ...rooms.flatMap(({ roomName, people }) => [element('h2', {}, `Voices in ${roomName}`), ...people.map(line)]),
  )
}
