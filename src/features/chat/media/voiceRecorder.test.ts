import { beforeEach, expect, test, vi } from 'vitest'
import type { RecordOptions, SoundFile } from '@/platform/sound/recordSound.types'
import { dialog } from '@/ui/sheets/dialog'
import { createVoiceRecorder, recordedSeconds } from './voiceRecorder'

const phone = vi.hoisted(() => ({
  answer: (_error?: Error) => {},
  open: () => {},
  options: {} as RecordOptions,
  heardMs: 0,
  log: [] as string[],
}))
vi.mock('@/platform/sound/askForMicrophone', () => ({
  askForMicrophone: () =>
    new Promise<void>((resolve, reject) => {
      phone.answer = (error) => (error ? reject(error) : resolve())
    }),
}))
vi.mock('@/platform/sound/recordSound', () => ({
  recordSound(options: RecordOptions) {
    phone.options = options
    phone.log.push('opened')
    const stop = async (): Promise<SoundFile> => {
      phone.log.push('closed')
      return { uri: 'voice', name: 'voice.m4a', type: 'audio/m4a', duration: phone.heardMs }
    }
    return new Promise((resolve) => {
      phone.open = () => resolve(stop)
    })
  },
}))
vi.mock('@/platform/storage/ownFiles', () => ({
  ownFiles: { release: (uri: string) => phone.log.push(`freed ${uri}`) },
}))

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const refusal = (code: string) => Object.assign(new Error('No'), { code })

let recorder: ReturnType<typeof createVoiceRecorder>
const steps = {
  'say little': () => {
    phone.heardMs = 900
  },
  start: () => recorder.start(),
  allow: () => phone.answer(),
  'is open': () => phone.open(),
  deny: () => phone.answer(refusal('NO_ACCESS')),
  'deny for ever': () => phone.answer(new Error('SECURITY exception')),
  'time is over': () => phone.options.onEnd(),
  stop: () => recorder.finish(),
  cancel: () => recorder.cancel(),
  discard: () => recorder.discard(),
  // The chat takes it a moment later.
  send: () => recorder.give(() => new Promise(() => phone.log.push('sent'))),
  'look away': () => recorder.view(false),
  'look back': () => recorder.view(true),
  'stay away': () => pass(2000),
  leave: () => recorder.end(),
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ title }) => void phone.log.push(title))
  phone.log = []
  phone.heardMs = 7900
  recordedSeconds.set(0)
  recorder = createVoiceRecorder()
  recorder.view(true)
})

const speaking = ['start', 'allow', 'is open'] as const

test.each<[readonly (keyof typeof steps)[], string[], number | null]>([
  [[...speaking, 'stop'], ['opened', 'closed'], 7],
  [[...speaking, 'stop', 'stop', 'cancel'], ['opened', 'closed'], 7],
  [[...speaking, 'start', 'time is over'], ['opened', 'closed'], 7],
  [[...speaking, 'cancel', 'stop'], ['opened', 'closed', 'freed voice'], null],
  [[...speaking, 'stop', 'discard'], ['opened', 'closed', 'freed voice'], null],
  [
    [...speaking, 'say little', 'stop'],
    ['opened', 'closed', 'freed voice', 'Recording too short. Hold longer to record.'],
    null,
  ],
  [[...speaking, 'look away'], ['opened', 'closed'], 7],
  [[...speaking, 'say little', 'look away'], ['opened', 'closed', 'freed voice'], null],
  [[...speaking, 'leave'], ['opened', 'closed', 'freed voice'], null],
  [[...speaking, 'stop', 'leave'], ['opened', 'closed', 'freed voice'], null],
  [[...speaking, 'stop', 'send', 'send', 'leave'], ['opened', 'closed', 'sent'], 7],
  // The phone's question covers the page, and its answer comes a moment before the page is back.
  [['start', 'look away', 'allow', 'look back', 'is open'], ['opened'], null],
  [['start', 'look away', 'allow', 'stay away', 'look back'], [], null],
  [['start', 'leave', 'allow', 'stay away'], [], null],
  [['start', 'allow', 'look away', 'is open'], ['opened', 'closed', 'freed voice'], null],
  [['start', 'deny'], ['Permission Denied'], null],
  [['start', 'deny for ever'], ['Microphone Blocked'], null],
  [['start', 'look away', 'deny', 'look back'], ['Permission Denied'], null],
  [['start', 'look away', 'deny', 'stay away'], [], null],
  [['start', 'leave', 'deny'], [], null],
])('%s', async (journey, log, seconds) => {
  for (const step of journey) {
    steps[step]()
    await pass()
  }
  expect(phone.log).toEqual(log)
  expect(recorder.state.get().clip?.duration ?? null).toBe(seconds)
})
