import { expect, test } from 'vitest'
import { darken, lighten, readableOn, withAlpha } from './colorMath'

test.each<[string, string, string]>([
  ['lighten', lighten('#000000', 0.5), '#808080'],
  ['lighten, without #', lighten(' e0a800 ', 0.08), '#e2af14'],
  ['darken', darken('#FF8000', 0.5), '#804000'],
  ['darken', darken('#e0a800', 0.62), '#8b6800'],
  ['darken beyond white', darken('#ffffff', 2), '#ffffff'],
  ['withAlpha', withAlpha('#e8b84a', 0.6), 'rgba(232,184,74,0.6)'],
  ['readable on cyan', readableOn('#00dcff'), '#02060a'],
  ['readable on red', readableOn('#d32f2f'), '#FFFFFF'],
  ['a short form stays', lighten('#fff', 0.5), '#fff'],
  ['so does one with alpha', darken('#11223344', 0.5), '#11223344'],
  ['and one in words', withAlpha('rgba(0,0,0,0.5)', 1), 'rgba(0,0,0,0.5)'],
])('%s', (_name, result, expected) => expect(result).toBe(expected))
