import { AppState } from 'react-native'
import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { AtRest } from '../lists/AtRest'
// Browsers have a view of their own.
import { PictureView } from './PictureView.tsx'

const turns = vi.hoisted(() => [] as string[])
vi.mock('expo-image', async () => {
  const { useEffect, useImperativeHandle } = await import('react')
  return {
    Image({ ref, source, onLoad }: { ref: object; source: { uri: string }; onLoad(event: object): void }) {
      const turn = (way: string) => async () => void turns.push(`${source.uri} ${way}`)
      useImperativeHandle(ref as never, () => ({ startAnimating: turn('on'), stopAnimating: turn('off') }))
      useEffect(() => void onLoad({ source: { isAnimated: source.uri === 'frame' } }), [])
      return null
    },
  }
})

test('a moving picture halts in the pocket, and among too many others', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  const listeners = new Set<() => void>()
  vi.spyOn(AppState, 'addEventListener').mockImplementation(((_event: string, listener: () => void) => {
    listeners.add(listener)
    return { remove: () => listeners.delete(listener) }
  }) as never)
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('active')
  const change = (next: 'active' | 'background') =>
    act(async () => {
      state.mockReturnValue(next)
      for (const listener of listeners) listener()
    })
  const draw = (isAtRest: boolean) => (
    <AtRest value={isAtRest}>
      {['frame', 'photo'].map((address) => (
        <PictureView key={address} address={address} fit="contain" autoPlay />
      ))}
    </AtRest>
  )

  const page = await act(async () => create(draw(false)))
  expect(turns).toEqual([])
  await change('background')
  expect(turns.splice(0)).toEqual(['frame off'])
  await change('active')
  expect(turns.splice(0)).toEqual(['frame on'])

  await act(async () => page.update(draw(true)))
  expect(turns.splice(0)).toEqual(['frame off'])
  await change('background')
  await change('active')
  expect(turns).toEqual([])
})
