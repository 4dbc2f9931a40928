import { expect, jest, test } from '@jest/globals'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { DealerPinStep } from '@/features/dealer/DealerPinStep'
import { OverlayProvider } from '@/ui/sheets/OverlayHost'

jest.useFakeTimers()
// The usual stand-in keeps its ref, whatever somebody types.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
)

function Purse() {
  const [isBusy, setBusy] = useState(false)
  return (
    <OverlayProvider>
      <DealerPinStep mode="verify" busy={isBusy} error={null} onModeChange={() => {}} onSubmit={() => setBusy(true)} />
    </OverlayProvider>
  )
}

test('a PIN leaves its field with the last digit: only so the keyboard comes back for the next try', () => {
  render(<Purse />)
  const [field] = screen.UNSAFE_getAllByProps({ mostRecentEventCount: 0 })
  const blur = jest.spyOn(field?.instance, 'blur')
  fireEvent(screen.getByLabelText(/PIN/), 'change', { nativeEvent: { text: '123456', eventCount: 1 } })
  expect(blur).toHaveBeenCalledTimes(1)
  screen.unmount()
})
