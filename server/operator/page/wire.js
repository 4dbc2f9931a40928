/*
 * Draws the wire as a list that grows at its end, one collapsible row for each line. showLines
 * adds a row for a new id and redraws the old one for a known id, so a call can gain its answer
 * later. The map of shown lines ties ids to elements, which lets the filter and the trimming work
 * without drawing again. The chosen person and the filter box must both let a line through.
 */
import { element, holds, timeText } from './element.js'

const KEPT = 300

const kinds = {
  call: { sign: '⇄', look: '' },
  'from app': { sign: '→', look: 'fromApp' },
  'to app': { sign: '←', look: 'toApp' },
  connection: { sign: '•', look: 'connection' },
}

const list = document.querySelector('#lines')
const filter = document.querySelector('#filter')
/** Line id → its element and what it shows. */
const shown = new Map()
let person = ''

function part(title, text) {
  return text ? [element('p', { className: 'part' }, title), element('pre', {}, text)] : []
}

function row(line) {
  const { sign, look } = kinds[line.kind]
  // Bad is what begins with 4 or 5, or has "refused" or "not " anywhere: "404 (late)" is bad, "200
  // (broken)" is not.
  const isBad = /^[45]|refused|not /.test(line.status)
  return element(
    'details',
    {},
    element(
      'summary',
      { className: look },
      element('time', {}, `${timeText(line.at)}.${String(line.at % 1000).padStart(3, '0')}`),
      element('span', {}, line.who),
      element('span', { title: line.kind }, sign),
      element('span', { className: 'name', title: line.name }, line.name),
      element('span', { className: isBad ? 'bad' : '' }, line.status),
      element('span', { className: 'ms' }, line.ms === undefined ? '' : `${line.ms} ms`),
    ),
    ...part('Sent', line.sent),
    ...part('Answer', line.answer),
    ...part('Headers', line.headers),
  )
}

function applyFilter({ item, line }) {
  const isHers = !person || line.who === person || line.who === 'everybody'
  item.hidden = !isHers || !holds(`${line.who} ${line.name} ${line.status}`, filter)
}

export function showLines(lines) {
  // Measured before the rows change the height. Whoever has scrolled up by 40 pixels or more is
  // left there.
  const atEnd = list.scrollHeight - list.scrollTop - list.clientHeight < 40
  for (const line of lines) {
    const item = shown.get(line.id)?.item ?? list.appendChild(element('li'))
    // Redrawing replaces the details element, so its open state is carried over by hand.
    const wasOpen = item.firstChild?.open ?? false
    item.replaceChildren(row(line))
    item.firstChild.open = wasOpen
    shown.set(line.id, { item, line })
    applyFilter(shown.get(line.id))
  }
  // A map keeps the order of first insertion, also when an id is set again. So the oldest go
  // first: of 305 lines, the first five.
  for (const [id, { item }] of shown) {
    if (shown.size <= KEPT) break
    item.remove()
    shown.delete(id)
  }
  if (atEnd && lines.length > 0) list.scrollTop = list.scrollHeight
}

export function showLinesOf(name) {
  person = name
  for (const entry of shown.values()) applyFilter(entry)
}

export function clearLines() {
  list.replaceChildren()
  shown.clear()
}

filter.addEventListener('input', () => showLinesOf(person))
document.querySelector('#clear').addEventListener('click', clearLines)
