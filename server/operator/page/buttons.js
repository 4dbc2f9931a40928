import { element, spaced } from './element.js'

const place = document.querySelector('#buttons')
const notice = document.querySelector('#notice')
/** The fields as last drawn: a form is redrawn only when its values changed on the server. */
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

/** Buttons for the chosen person, if there is one, then those for everybody. */
export function showButtons(buttons, person) {
  const now = JSON.stringify([buttons, person])
  if (now === drawn) return
  drawn = now
  const [theirs, everybodys] = [true, false].map((forPerson) =>
    Map.groupBy(
      buttons.filter((button) => button.forPerson === forPerson),
      ({ area }) => (forPerson ? `${area}: ${person}` : area),
    ),
  )
  place.replaceChildren(
    ...[...(person ? theirs : []), ...everybodys].map(([title, members]) =>
      element('fieldset', {}, element('legend', {}, title), ...members.map((button) => buttonForm(button, person))),
    ),
    person ? '' : element('p', { className: 'hint' }, 'Choose a person for bans, tokens, connection and events.'),
  )
}
