import { expect, test } from 'vitest'
import { initialOf } from './initialOf'

test.each([
  ['İrem', 'İ'],
  ['irem', 'İ'],
  ['ışıl', 'I'],
  ['★ Can ★', 'C'],
  ['سارة', 'س'],
  ['🌹', '🌹'],
])('%s: %s', (name, initial) => expect(initialOf(name)).toBe(initial))
