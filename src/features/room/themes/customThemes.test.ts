import { expect, test } from 'vitest'
import { toCustomThemes, withoutTheme } from './customThemes'

const [beach, roof] = [{ _id: 'beach' }, { _id: 'roof' }]

test.each([
  ['themes that are none', { themes: [beach, null, {}], quota: '4', vipLevel: 4 }, [beach], 4, 4],
  ['no list, and a quota without a number', { themes: null, quota: 'many' }, [], 0, undefined],
  ['no answer', null, [], 0, undefined],
])('bad answers stop nothing: %s', (_case, answer, themes, quota, vipLevel) => {
  expect(toCustomThemes(answer)).toEqual({ themes, quota, vipLevel })
})

test.each([
  ['the answer tells what is left', { themes: [roof, beach], quota: 5 }, [roof, beach], 5],
  ['it tells nothing', undefined, [roof], 4],
])('after one was deleted, %s', (_case, answer, themes, quota) => {
  expect(withoutTheme({ themes: [beach, roof], quota: 4 }, 'beach', answer)).toEqual({ themes, quota })
})
