/*
 * Draws the operator's buttons as small forms, grouped by area, and sends what was filled in to
 * the server. `showButtons` gets the whole list at each poll but redraws only when the list, the
 * chosen person or the filter has changed, so that half-filled forms survive. Typing into the
 * filter draws the latest list again without waiting for the server. Which areas stand open is
 * remembered in the browser.
 */
import { element, holds, spaced } from './element.js'

const place = document.querySelector('#areas')
const filter = document.querySelector('#wanted')
const notice = document.querySelector('#notice')
/**
 * The three areas named here stand open until somebody has opened or closed one.
 */
const openAreas = new Set(JSON.parse(localStorage.getItem('openAreas') ?? '["Settings", "Sign-in", "Connection"]'))
/** The fields as last drawn: forms are redrawn only when their values changed on the server. */
let drawn = ''
/**
 * The last arguments of `showButtons`, for when the filter changes between two polls.
 */
let latest = [[], '']

/**
 * The server's default value decides the kind of input: a list becomes a choice, true or false a
 * checkbox, 60 a number field, and text that starts with a brace or bracket, such as "{}", a
 * larger text area.
 */
function field(name, value) {
  if (Array.isArray(value)) return element('select', { name }, ...value.map((choice) => element('option', {}, choice)))
  if (typeof value === 'boolean') return element('input', { name, type: 'checkbox', checked: value })
  if (typeof value === 'number') return element('input', { name, type: 'number', value })
  if (/^[{[]/.test(value)) return element('textarea', { name, value, rows: 2 })
  return element('input', { name, value })
}

/**
 * Gives values back in the type they were drawn from, so a number reaches the server as a number
 * and not as text.
 */
function givenIn(input) {
  if (input.type === 'checkbox') return input.checked
  return input.type === 'number' ? input.valueAsNumber : input.value
}

async function press(label, form, person) {
  // The form's button counts among its elements too, but has no name and so drops out.
  const inputs = [...form.elements].filter((input) => input.name)
  const values = Object.fromEntries(inputs.map((input) => [input.name, givenIn(input)]))
  // `person` comes last and would win over a field of the same name. It is empty while nobody is
  // chosen.
  const answer = await fetch('press', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ label, values: { ...values, person } }),
  })
  notice.textContent = answer.ok ? '' : (await answer.json()).message
}

function buttonForm({ label, fields }, person) {
  const inputs = Object.entries(fields).map(([name, value]) => element('label', {}, spaced(name), field(name, value)))
  const button = element('button', {}, label)
  const form = element('form', {}, ...inputs, button)
  form.addEventListener('submit', (event) => {
    // Otherwise the browser would submit the form itself and load the page anew.
    event.preventDefault()
    press(label, form, person).catch(() => {
      notice.textContent = 'The server does not answer.'
    })
  })
  return form
}

function areaGroup([area, buttons], person) {
  const group = element(
    'details',
    { className: 'area', open: filter.value !== '' || openAreas.has(area) },
    element('summary', {}, area),
    element('div', {}, ...buttons.map((button) => buttonForm(button, person))),
  )
  group.addEventListener('toggle', () => {
    // The filter has opened it, nobody else.
    if (filter.value) return
    if (group.open) openAreas.add(area)
    else openAreas.delete(area)
    localStorage.setItem('openAreas', JSON.stringify([...openAreas]))
  })
  return group
}

/**
 * Searches area, label and field names as they are displayed, so "late by" finds a button with the
 * field `lateByMs`.
 */
const isWanted = ({ area, label, fields }) => holds([area, label, ...Object.keys(fields).map(spaced)].join(' '), filter)

/** Buttons for the chosen person, if there is one, then those for everybody. */
export function showButtons(buttons, person) {
  latest = [buttons, person]
  // The filter belongs to the comparison, or typing would change nothing on the page.
  const now = JSON.stringify([buttons, person, filter.value])
  if (now === drawn) return
  drawn = now
  const wanted = buttons.filter(isWanted)
  const groups = (members) =>
    [...Map.groupBy(members, ({ area }) => area)]
      .sort(([one], [other]) => one.localeCompare(other))
      .map((entry) => areaGroup(entry, person))
  // Buttons that need a person are drawn once somebody is chosen. Until then the heading merely
  // tells how many there are.
  const personal = wanted.filter(({ forPerson }) => forPerson)
  place.replaceChildren(
    ...(personal.length ? [element('h2', {}, person || `Choose a person for ${personal.length} more`)] : []),
    ...(person ? groups(personal) : []),
    element('h2', {}, 'Everybody'),
    ...groups(wanted.filter(({ forPerson }) => !forPerson)),
  )
}

filter.addEventListener('input', () => showButtons(...latest))
