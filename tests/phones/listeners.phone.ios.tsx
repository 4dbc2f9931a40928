import { expect, test } from '@jest/globals'
import { fireEvent, screen } from '@testing-library/react-native'
import { openApp, scrub, see, seeNoMore, signIn, tap } from './phone'

test('who only listens to an iPhone answers a line, opens an address, and gets out of whatever has opened', async () => {
  await openApp()
  await signIn('ayse')
  // Apps don't end themselves there.
  await see('On İki')
  await scrub('On İki')
  await tap('On İki')
  await see('Hoş geldin!')
  const offer = (line: RegExp, actionName: string) =>
    fireEvent(screen.getByText(line), 'accessibilityAction', { nativeEvent: { actionName } })

  offer(/^Sözler burada/, 'https://example.com/sozler?s=12')
  await see('Open the link')
  await scrub('Open the link')
  await seeNoMore('Open the link')

  offer(/^Hoş geldin/, 'reply')
  await see('Type a message...')
  expect(screen.getAllByText('Hoş geldin!')).toHaveLength(2)
  await scrub('Type a message...')
  await seeNoMore('Type a message...')

  await tap('gift')
  await see('Privilege')
  await scrub('Privilege')
  await seeNoMore('Privilege')
  await tap('gift')
  await see('Privilege')
  // VoiceOver would tap its middle, where the gifts lie.
  fireEvent(screen.getByLabelText('Close', { includeHiddenElements: true }), 'accessibilityTap')
  await seeNoMore('Privilege')

  await scrub('Seat 12')
  await see('Return to room')
})
