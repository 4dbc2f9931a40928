import { afterEach, expect, test, vi } from 'vitest'
import { openSoundLayer, playSound, setSoundMuted } from './ludoSound'

type Sound = { uri: string; isOn: boolean; end(): void }

const heard = vi.hoisted((): Sound[] => [])
vi.mock('@/platform/sound/playShort', () => ({
  playShort: (uri: string, onEnd: () => void) => {
    const sound = { uri, isOn: true, end: onEnd }
    heard.push(sound)
    return () => {
      sound.isOn = false
    }
  },
}))

const names = (sounds: readonly Sound[]) => sounds.map(({ uri }) => uri.replace(/^.*_(\w+)\.wav$/, '$1'))
const layers: (() => void)[] = []
const open = () => layers.push(openSoundLayer())

vi.useFakeTimers()
afterEach(async () => {
  for (const close of layers.splice(0)) close()
  await setSoundMuted(false)
  vi.advanceTimersByTime(1000)
  heard.length = 0
})

test.each([
  [100, 1],
  [150, 2],
])('the same sound asked for again after %i ms comes %i times', (ms, times) => {
  open()
  playSound('roll')
  vi.advanceTimersByTime(ms)
  playSound('roll')
  expect(heard).toHaveLength(times)
})

test('a fifth sound ends the oldest, unless one is over', () => {
  open()
  for (const name of ['roll', 'six', 'move', 'kill'] as const) playSound(name)
  heard[1]?.end()
  playSound('choose')
  expect(heard.every(({ isOn }) => isOn)).toBe(true)
  playSound('win')
  expect(names(heard.filter(({ isOn }) => !isOn))).toEqual(['roll'])
})

test('of two tables the newest plays, and the other after it', () => {
  open()
  open()
  playSound('roll')
  layers.pop()?.()
  expect(heard.map(({ isOn }) => isOn)).toEqual([false])
  playSound('six')
  layers.pop()?.()
  playSound('move')
  expect(heard).toHaveLength(2)
})

test('muting ends what plays, and nothing resumes', async () => {
  open()
  playSound('win')
  await setSoundMuted(true)
  playSound('lost')
  await setSoundMuted(false)
  expect(heard.map(({ isOn }) => isOn)).toEqual([false])
})
