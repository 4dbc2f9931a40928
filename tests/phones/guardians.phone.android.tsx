import { test } from '@jest/globals'
import { control, openApp, pressBack, see, seeNoMore, signIn, tap } from './phone'

test('the back key leads from the rules over the tokens and the guardians into the room', async () => {
  await openApp()
  await signIn('ayse')
  await tap('On İki')
  await see('chat')
  const token = 'Koruyucu, 7 days, 100'
  await control.press('Token for somebody', { person: 'can', with: 'ayse', does: 'apply', token })
  const question = 'Would you like me to watch over you? 🛡️'
  await see(question)
  // Until they can have read it, a press means the page below.
  await new Promise((resolve) => setTimeout(resolve, 600))
  await tap(question)
  // While somebody waits for an answer, nothing else is offered.
  await tap('Decline')
  await tap('Be Their First Guardian')
  await see('Choose a duration')
  await tap('Help')
  await see('Becoming a Guardian')

  await pressBack()
  await seeNoMore('Becoming a Guardian')
  await see('Choose a duration')
  await pressBack()
  await seeNoMore('Choose a duration')
  await see('Be Their First Guardian')
  await pressBack()
  await see('chat')
  await seeNoMore('Be Their First Guardian')
})
