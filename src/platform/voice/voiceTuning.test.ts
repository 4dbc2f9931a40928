import type { VoiceTuning } from '@protocol/room'
import { expect, test } from 'vitest'
import { playbackGain, type TuningCall, tuningCalls } from './voiceTuning'

const flat = Array<number>(10).fill(0)
const bass = [6, 3, 0, 0, 0, 0, 0, 0, 0, 0]

test('without any wishes, an Android phone gets the plain values', () => {
  expect(tuningCalls({})).toEqual([
    ['setRenderVolume', 100],
    ['setSpeakerVolumeCap', 100],
    ['setTrebleCut', 0],
    ['setEqualizer', false, flat],
    ['setMicGain', 1],
    ['setStrongNoiseIntensity', 100],
  ])
})

test.each<[string, VoiceTuning, TuningCall[]]>([
  ['loudness goes out as it is', { playbackVolume: 150 }, [['setRenderVolume', 150]]],
  ['a microphone has at most its full gain', { micVolume: 250 }, [['setMicGain', 1]]],
  [
    'an equalizer takes the place of the treble cut',
    { playbackTrebleCutDb: 4, playbackEqualizer: { enabled: true, bands: bass } },
    [
      ['setTrebleCut', 0],
      ['setEqualizer', true, bass],
    ],
  ],
  [
    'one with nine bands is none',
    { playbackTrebleCutDb: 4, playbackEqualizer: { enabled: true, bands: bass.slice(1) } },
    [
      ['setTrebleCut', 4],
      ['setEqualizer', false, flat],
    ],
  ],
  [
    'thresholds below zero are zero',
    { aecNearendHfTransparent: -1, aecNearendHfSuppress: 0.4 },
    [['setAecNearendHfThresholds', 0, 0.4]],
  ],
  ['the model brings its limits along', { aiAecModel: 2, aiAecBudgetMs: 8 }, [['setAiAecConfig', 2, 0, 0, 8]]],
  [
    'known modes',
    { aecMode: 'hybrid', strongNoiseEngine: 'dtln' },
    [
      ['setAecMode', 'hybrid'],
      ['setStrongNoiseEngine', 'dtln'],
    ],
  ],
])('%s', (_name, tuning, expected) => {
  expect(tuningCalls(tuning)).toEqual(expect.arrayContaining(expected))
})

test.each<VoiceTuning>([
  { aecNearendHfTransparent: 1 },
  { aiAecBudgetMs: 8 },
  { aecMode: 'loud', strongNoiseEngine: 'best' },
])('half a wish and unknown words are no wish: %o', (tuning) => {
  expect(tuningCalls(tuning)).toEqual(tuningCalls({}))
})

test.each([
  [undefined, 1],
  [30, 0.3],
  [150, 1],
  [Number.NaN, 1],
])('voices set one by one: %s gives %s', (playbackVolume, gain) => {
  expect(playbackGain({ playbackVolume })).toBe(gain)
})
