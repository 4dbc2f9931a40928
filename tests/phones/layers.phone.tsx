import { expect, jest, test } from '@jest/globals'
import { act, render, screen } from '@testing-library/react-native'
import { useEffect, useEffectEvent, useImperativeHandle } from 'react'
import { Keyboard, TextInput } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { DealerPinStep } from '@/features/dealer/DealerPinStep'
import type { WebPageProps } from '@/platform/WebPage.types'
import { IconButton } from '@/ui/IconButton'
import { AlphaVideo } from '@/ui/pictures/AlphaVideo'
import { AreLayersAway, OverlayProvider } from '@/ui/sheets/OverlayHost'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'

// What waits for its turn would look for a phone that has gone.
jest.useFakeTimers()

const mockCall = jest.fn()
const mockPage = ({ ref, onMessage }: WebPageProps) => {
  useImperativeHandle(ref, () => ({ call: mockCall }) as never)
  const begin = useEffectEvent(() => onMessage?.({ type: 'ready' }))
  useEffect(() => begin(), [])
  return null
}
jest.mock('@/platform/WebPage', () => ({ WebPage: (props: WebPageProps) => mockPage(props) }))

const Page = ({ isLeft }: { isLeft: boolean }) => (
  <OverlayProvider>
    <AreLayersAway value={isLeft}>
      <OverlaySheet visible onRequestClose={() => {}} />
    </AreLayersAway>
  </OverlayProvider>
)

test('a sheet that opens on a page people have left takes the keyboard only once they are back, and its own along', () => {
  const hideKeyboard = jest.spyOn(Keyboard, 'dismiss')
  render(<Page isLeft />)
  const hidden = [true, false, true].map((isLeft) => {
    screen.rerender(<Page isLeft={isLeft} />)
    return hideKeyboard.mock.calls.length
  })
  expect(hidden).toEqual([0, 1, 2])
})

const PinStep = ({ isLeft, busy }: { isLeft: boolean; busy: boolean }) => (
  <AreLayersAway value={isLeft}>
    <DealerPinStep mode="verify" busy={busy} error={null} onModeChange={() => {}} onSubmit={() => {}} />
  </AreLayersAway>
)

test('a PIN that is refused late asks for another one only once people are back', () => {
  render(<PinStep isLeft busy />)
  const { focus } = screen.UNSAFE_getByType(TextInput).instance
  const asked = [true, false].map((isLeft) => {
    screen.rerender(<PinStep isLeft={isLeft} busy={false} />)
    act(() => jest.advanceTimersByTime(300))
    return focus.mock.calls.length
  })
  screen.unmount()
  expect(asked).toEqual([0, 1])
})

const Preview = ({ isLeft }: { isLeft: boolean }) => (
  <AreLayersAway value={isLeft}>
    <AlphaVideo source="https://yuvolive.example/car.mp4" />
  </AreLayersAway>
)

test('a film on a sheet rests while people are elsewhere', () => {
  render(<Preview isLeft={false} />)
  screen.rerender(<Preview isLeft />)
  expect(mockCall.mock.calls).toEqual([
    ['play', true, false],
    ['play', false, false],
  ])
})

/** Phones ask from the uppermost view under the finger outwards. */
const taker = (one: ReactTestInstance | null): ReactTestInstance | null =>
  !one || one.props.onStartShouldSetResponder?.() ? one : taker(one.parent)

test('a press on a button that rests doesn’t open the row on which it stands', () => {
  render(<IconButton busy icon="person-add-outline" label="Follow" onPress={() => {}} />)
  const parts = screen.getByLabelText('Follow').findAll(({ type }) => typeof type === 'string')
  expect(parts).toContain(taker(parts.at(-1) ?? null))
})
