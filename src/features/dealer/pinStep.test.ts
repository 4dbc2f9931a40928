import { expect, test } from 'vitest'
import { enterPin, type PinMode, type PinResult, pinDigits, pinTitle, startPin } from './pinStep'

/** Types one PIN after the other, until something is to be sent. */
function type(mode: PinMode, ...entries: string[]) {
  const titles: string[] = []
  let state = startPin(mode)
  let result: PinResult | undefined
  for (const entry of entries) {
    titles.push(pinTitle(state))
    result = enterPin(state, entry)
    if (result.do === 'ask') state = result.state
  }
  return { titles: titles.join(' '), next: pinTitle(state), result }
}

test.each<[string, PinMode, entries: string[], titles: string, result: object]>([
  ['a sale', 'verify', ['482913'], 'enterTitle', { do: 'submit', pin: '482913' }],
  ['a first PIN', 'create', ['482913', '482913'], 'createTitle repeatTitle', { do: 'save', pin: '482913' }],
  [
    'another PIN',
    'change',
    ['482913', '905172', '905172'],
    'currentTitle newTitle repeatTitle',
    { do: 'save', pin: '905172', currentPin: '482913' },
  ],
  [
    'a slip while changing it',
    'change',
    ['482913', '905172', '905171', '111222', '111222'],
    'currentTitle newTitle repeatTitle newTitle repeatTitle',
    { do: 'save', pin: '111222', currentPin: '482913' },
  ],
])('%s', (_what, mode, entries, titles, result) => expect(type(mode, ...entries)).toMatchObject({ titles, result }))

test('two different first PINs begin anew', () => {
  expect(type('create', '482913', '482914')).toMatchObject({ next: 'createTitle', result: { isWrong: true } })
})

test('only six digits get in', () => expect(pinDigits('4a8-2 ٩137')).toBe('482913'))
