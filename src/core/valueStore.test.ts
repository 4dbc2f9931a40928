import { expect, test, vi } from 'vitest'
import { createValueStore } from './valueStore'

test('tells of changes only, and compares lists by identity', () => {
  const store = createValueStore<unknown>('')
  const heard = vi.fn()
  store.subscribe(heard)
  store.set('')
  store.set((text: unknown) => text)
  store.set(Number.NaN)
  store.set(Number.NaN)
  expect(heard).toHaveBeenCalledTimes(1)

  store.set(['a'])
  store.set((lines: unknown) => [...(lines as string[])])
  expect(heard).toHaveBeenCalledTimes(3)
  expect(store.get()).toEqual(['a'])
})

test('a change is told to those who listened when it came', () => {
  const store = createValueStore(0)
  const calls: string[] = []
  const late = () => calls.push(`late ${store.get()}`)
  const offFirst = store.subscribe(() => {
    calls.push(`first ${store.get()}`)
    offFirst()
    offSecond()
    store.subscribe(late)
  })
  const second = () => calls.push(`second ${store.get()}`)
  store.subscribe(second)
  const offSecond = store.subscribe(second)

  store.set(1)
  store.set(2)
  expect(calls).toEqual(['first 1', 'second 1', 'late 2'])
})

test('an updater that fails changes nothing', () => {
  const store = createValueStore(1)
  const fail = () => {
    throw new Error('no')
  }
  expect(() => store.set(fail)).toThrow('no')
  expect(store.get()).toBe(1)
})
