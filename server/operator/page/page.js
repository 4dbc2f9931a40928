/*
 * Keeps the operator's page up to date by asking the server for its state twice a second.
 * `refresh` fetches, and `show` passes lines, buttons and voices on to their modules, then redraws
 * people and reports if they differ from last time. `run` and `since` tell the server what this
 * page already has. The chosen person lives here and is handed to the buttons and the lines.
 */
import { showButtons } from './buttons.js'
import { element, timeText } from './element.js'
import { showVoices } from './voices.js'
import { clearLines, showLines, showLinesOf } from './wire.js'

const EVERY_MS = 500

const people = document.querySelector('#people')
const reports = document.querySelector('#reports')
const stateText = document.querySelector('#state')
/**
 * The run of the server that the lines on the page belong to; another number in an answer means
 * starting over.
 */
let run = 0
/**
 * The highest version among the lines received so far.
 */
let since = 0
let chosen = ''
/**
 * People and reports as last drawn, as JSON. An empty text forces the next drawing.
 */
let drawn = ''

/**
 * The choice is not part of the compared state, so `drawn` has to be emptied for the pressed
 * button to change. Refreshing at once spares the wait for the next poll.
 */
function choose(name) {
  chosen = name
  drawn = ''
  showLinesOf(name)
  refresh()
}

function personButton({ name, fullName, id, device, isSignedIn, isConnected, rooms, isBanned, isDeviceBanned }) {
  const bans = [isBanned && 'account banned', isDeviceBanned && 'device banned'].filter(Boolean).join(', ')
  const button = element(
    'button',
    { className: 'person', type: 'button', title: id },
    element('b', {}, name),
    element('span', { className: isConnected ? 'dot on' : 'dot', title: isConnected ? 'connected' : 'not connected' }),
    element('small', {}, fullName),
    element('small', { title: device ?? '' }, isSignedIn ? `device ${device}` : 'signed out'),
    rooms.length ? element('small', {}, `in ${rooms.join(', ')}`) : undefined,
    bans ? element('small', { className: 'bad' }, bans) : undefined,
  )
  button.ariaPressed = String(name === chosen)
  // A second click on the chosen person lets go of them.
  button.addEventListener('click', () => choose(name === chosen ? '' : name))
  return button
}

function reportCard(className, at, title, text) {
  return element(
    'details',
    { className: `report ${className}` },
    element('summary', {}, `${timeText(at)} ${title}`),
    element('pre', {}, text),
  )
}

const errorCard = ({ at, kind, message, stack, platform }) =>
  reportCard('bad', at, `${kind}: ${message}`, `${platform}\n${stack}`)

/**
 * What the heading doesn't show is printed below as JSON, so further fields of a report appear
 * without a change here.
 */
const captureCard = ({ at, type, state, ...rest }) =>
  reportCard('', at, `${type} ${state}`, JSON.stringify(rest, null, 2))

const staffCard = ({ at, from, about, category, reason }) =>
  reportCard('', at, `${from} on ${about}: ${category}`, reason)

/**
 * A ban of 7 days reads "for 7 days"; 0 or no days reads "for good". `files` is a count: 2 gives
 * links that end in 0 and 1, labelled "Evidence 1" and "Evidence 2".
 */
function banCard({ _id, at, by, about, days, reason, files }) {
  const card = reportCard('', at, `${by} banned ${about} ${days ? `for ${days} days` : 'for good'}`, reason)
  const links = Array.from({ length: files }, (_, place) =>
    element('a', { href: `evidence/${_id}/${place}`, target: '_blank' }, `Evidence ${place + 1} `),
  )
  card.append(...links)
  return card
}

const codeCard = ({ at, phone, code }) =>
  element('p', { className: 'report code' }, element('b', {}, code), element('small', {}, `${phone} · ${timeText(at)}`))

/**
 * An empty group vanishes together with its heading.
 */
const group = (title, cards) => (cards.length ? [element('h2', {}, title), ...cards] : [])

function show(state) {
  // Versions of one run mean nothing in another, so the count goes back to 0 and the old lines go
  // before new ones are added.
  if (state.run !== run) {
    run = state.run
    since = 0
    clearLines()
  }
  // Keeps its value when no lines have come, because the old one is among the numbers compared.
  since = Math.max(since, ...state.wire.map(({ version }) => version))
  showLines(state.wire)
  showButtons(state.buttons, chosen)
  showVoices(state.voiceRooms)

  const faults = state.faults.map(({ path, times, fault }) => `${fault.kind}: ${path} × ${times}`)
  stateText.textContent = [...faults, timeText(state.now)].join(' · ')

  // Time and faults are left out, since the clock alone would force a redraw at nearly each poll
  // and close reports somebody is reading.
  const now = JSON.stringify([state.people, state.codes, state.errors, state.captures, state.reports, state.bans])
  if (now === drawn) return
  drawn = now
  people.replaceChildren(...state.people.map(personButton))
  reports.replaceChildren(
    ...group('One-time codes', state.codes.map(codeCard)),
    ...group('Reports to the staff', state.reports.map(staffCard)),
    ...group('Bans by the staff', state.bans.map(banCard)),
    ...group('Errors of the apps', state.errors.map(errorCard)),
    ...group('Screen captures', state.captures.map(captureCard)),
  )
}

async function refresh() {
  try {
    // Sends along what the page has seen, so that the server can tell which lines are new to it.
    const answer = await fetch(`state?run=${run}&since=${since}`)
    show(await answer.json())
  } catch {
    stateText.textContent = 'The server does not answer.'
  }
}

// The interval first fires after half a second; this call fills the page right away.
refresh()
setInterval(refresh, EVERY_MS)
