import { expect, test } from 'vitest'
import { voiceSound } from './voiceSound.web'

test('silences voices where browsers ignore loudness, and has them started anew when they may sound again', () => {
  const element = { muted: false, onvolumechange: null } as unknown as HTMLAudioElement
  const started: unknown[] = []
  const track = {
    attachedElements: [element],
    setVolume() {},
    attach(one: HTMLMediaElement) {
      one.muted = false
      started.push(one)
    },
  }
  voiceSound.setVolume(track, 0)
  expect(element.muted).toBe(true)

  element.muted = false
  element.onvolumechange?.(new Event('volumechange'))
  expect(element.muted).toBe(true)

  for (const volume of [1, 0.5]) voiceSound.setVolume(track, volume)
  expect([element.muted, element.onvolumechange, started]).toEqual([false, null, [element]])
})
