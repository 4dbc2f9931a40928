import { expect, test, vi } from 'vitest'
import { createBus } from './createBus'

type Events = { news: string; silence: undefined }

test('a listener that throws does not keep the news from the next one', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const bus = createBus<Events>('test')
  const heard: string[] = []
  bus.on('news', () => {
    throw new Error('broken')
  })
  bus.on('news', (text) => heard.push(text))

  bus.emit('news', 'hello')

  expect(heard).toEqual(['hello'])
  expect(warn).toHaveBeenCalledOnce()
})

test('one listener counts once, leaves for good, and may leave during the news', () => {
  const bus = createBus<Events>('test')
  const heard: string[] = []
  const listener = (text: string) => {
    heard.push(text)
    off()
  }
  bus.on('news', listener)
  const off = bus.on('news', listener)

  bus.emit('news', 'first')
  bus.emit('news', 'second')
  bus.emit('silence')

  expect(heard).toEqual(['first'])
})
