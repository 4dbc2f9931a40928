import { expect, test } from 'vitest'
import { contactChannels } from './contactChannels'

test.each([
  ['whatsapp', '+90 (555) 000-01 02', 'https://wa.me/905550000102'],
  ['whatsapp', '٠٥٥٥٠٠٠٠١٠٢', 'https://wa.me/05550000102'],
  ['telegram', '@burak', 'https://t.me/burak'],
  ['telegram', '@@burak', 'https://t.me/@burak'],
  ['instagram', '../x?y', 'https://www.instagram.com/..%2Fx%3Fy'],
  ['phone', '+90 555 000 01 02', 'tel:+905550000102'],
  ['phone', '*21*1#', 'tel:211'],
])('%s "%s" leads to %s', (key, value, link) => {
  expect(contactChannels({ [key]: value })).toMatchObject([{ key, value, link }])
})

test('known ways come first, in their order; others alone say nothing', () => {
  const keys = (methods: unknown) => contactChannels(methods).map(({ key }) => key)
  expect(keys({ signal: 'x', instagram: 'b', telegram: '', whatsapp: '1' })).toEqual([
    'whatsapp',
    'instagram',
    'signal',
  ])
  expect(keys({ signal: 'x', phone: ' ' })).toEqual([])
  expect(keys(null)).toEqual([])
})
