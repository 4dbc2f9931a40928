import { expect, test, vi } from 'vitest'
import type { StartSound } from '@/platform/sound/startSound.types'
import { dialog } from '@/ui/sheets/dialog'
import type { ThreadMessage } from '../talk/messageList'
import { stopUnless, toggleVoice } from './playVoice'

const speaker = vi.hoisted(() => ({ sounds: [] as string[], over: (_isBroken: boolean) => {} }))
const startSound: StartSound = (url, onOver) => {
  speaker.sounds.push(url)
  speaker.over = onOver
  return () => {
    speaker.sounds = speaker.sounds.filter((sound) => sound !== url)
  }
}
vi.mock('@/platform/sound/startSound', () => ({ startSound: (...all: Parameters<StartSound>) => startSound(...all) }))

const clip = (key: string, compressedUrl = key): ThreadMessage => ({
  ...{ _id: key, key, senderId: 'can', messageType: 'voice' as const, status: 'sent' as const },
  media: { compressedUrl },
})

test('one clip plays at a time, until it is pressed again, ends or is taken back', () => {
  const [a, b] = [clip('a'), clip('b')]
  toggleVoice(a)
  const endOfA = speaker.over
  toggleVoice(b)
  endOfA(false)
  expect(speaker.sounds).toEqual(['b'])
  toggleVoice(b)
  expect(speaker.sounds).toEqual([])

  toggleVoice(a)
  speaker.over(false)
  toggleVoice(a)
  stopUnless([a, b])
  expect(speaker.sounds).toEqual(['a'])
  stopUnless([{ ...a, isDeleted: true }, b])
  expect(speaker.sounds).toEqual([])
})

test('a clip that cannot be played says so once, and can be tried again', () => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  toggleVoice(clip('none', ''))
  expect(speaker.sounds).toEqual([])
  expect(tell).toHaveBeenCalledTimes(1)

  toggleVoice(clip('broken'))
  speaker.over(true)
  speaker.over(true)
  expect(tell).toHaveBeenCalledTimes(2)
  toggleVoice(clip('broken'))
  expect(speaker.sounds).toEqual(['broken'])
})
