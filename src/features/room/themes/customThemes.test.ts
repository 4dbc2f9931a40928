import { expect, test } from 'vitest'
import { toCustomThemes } from './customThemes'

const beach = { _id: 'beach' }

test.each([
  ['themes that are none', { themes: [beach, null, {}], quota: '4', vipLevel: 4 }, [beach], 4, 4],
  ['no list, and a quota without a number', { themes: null, quota: 'many' }, [], 0, undefined],
  ['no answer', null, [], 0, undefined],
])('bad answers stop nothing: %s', (_case, answer, themes, quota, vipLevel) => {
  expect(toCustomThemes(answer)).toEqual({ themes, quota, vipLevel })
})
