import { useContext } from 'react'
import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { setSpeakingIds } from '@/features/visit/voice/speaking'
import { AtRest } from '@/ui/lists/AtRest'
import { SeatCalm } from './SeatCalm'
import { SeatVoice } from './SeatVoice'

let wave = ''
vi.mock('@/ui/pictures/EffectMedia', () => ({
  EffectMedia() {
    wave = useContext(AtRest) ? 'rests' : 'moves'
    return null
  },
}))

vi.mock('@/ui/useLoop', () => ({ useLoop: () => () => null }))
vi.mock('react-native-reanimated', () => ({ default: { View: () => null } }))

test('in a full room, a wave goes on between two words', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.stubGlobal('requestAnimationFrame', setTimeout)
  const ids = [...'abcdefghij']
  useRoom.setState({ seats: ids.map((id) => ({ id }) as SeatSlot) })
  const speak = (...speakers: string[]) =>
    act(async () => {
      setSpeakingIds(new Set(speakers))
      await new Promise((resolve) => setTimeout(resolve, 100))
    })
  await act(async () =>
    create(
      <SeatCalm people={['j']}>
        <SeatVoice userId="j" waveUrl="wave.webp" size={50} frameSize={50} color="red" />
      </SeatCalm>,
    ),
  )
  await speak('j')
  expect(wave).toBe('moves')
  await speak()
  expect(wave).toBe('moves')
  // Among too many it rests.
  await speak(...ids)
  expect(wave).toBe('rests')
})
