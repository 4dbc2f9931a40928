import { element, spaced } from './element.js'

const place = document.querySelector('#buttons')
const notice = document.querySelector('#notice')
const openAreas = new Set(JSON.parse(localStorage.getItem('openAreas') ?? '["Settings", "Sign-in", "Connection"]'))
/** The fields as last drawn: forms are redrawn only when their values changed on the server. */
let drawn = ''

function field(name, value) {
  if (Array.isArray(value)) return element('select', { name }, ...value.map((choice) => element('option', {}, choice)))
  if (typeof value === 'boolean') return element('input', { name, type: 'checkbox', checked: value })
  if (typeof value === 'number') return element('input', { name, type: 'number', value })
  if (/^[{[]/.test(value)) return element('textarea', { name, value, rows: 2 })
  return element('input', { name, value })
}

function givenIn(input) {
  if (input.type === 'checkbox') return input.checked
  return input.type === 'number' ? input.valueAsNumber : input.value
}

async function press(label, form, person) {
  const inputs = [...form.elements].filter((input) => input.name)
  const values = Object.fromEntries(inputs.map((input) => [input.name, givenIn(input)]))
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
    { className: 'area', open: openAreas.has(area) },
    element('summary', {}, area),
    element('div', {}, ...buttons.map((button) => buttonForm(button, person))),
  )
  group.addEventListener('toggle', () => {
    if (group.open) openAreas.add(area)
    else openAreas.delete(area)
    localStorage.setItem('openAreas', JSON.stringify([...openAreas]))
  })
  return group
}

/** Buttons for the chosen person, if there is one, then those for everybody. */
export function showButtons(buttons, person) {
  const now = JSON.stringify([buttons, person])
  if (now === drawn) return
  drawn = now
  const groups = (forPerson) => {
    const members = buttons.filter((button) => button.forPerson === forPerson)
    return [...Map.groupBy(members, ({ area }) => area)].map((entry) => areaGroup(entry, person))
  }
  place.replaceChildren(
    element('h2', {}, person || 'Choose a person for more'),
    ...(person ? groups(true) : []),
    element('h2', {}, 'Everybody'),
    ...groups(false),
  )
}
