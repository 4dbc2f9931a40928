import { expect, jest, test } from '@jest/globals'
import { render, screen } from '@testing-library/react-native'
import { Keyboard } from 'react-native'
import { AreLayersAway, OverlayProvider } from '@/ui/sheets/OverlayHost'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'

// What waits for its turn would look for a phone that has gone.
jest.useFakeTimers()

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
