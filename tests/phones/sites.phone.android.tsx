import { expect, jest, test } from '@jest/globals'
import { act, screen } from '@testing-library/react-native'
import { Linking } from 'react-native'
import { openApp, pressBack, see, seeNoMore, signIn } from './phone'

test('the back key leads through the pages of a site, and from the first one out of it', async () => {
  await openApp()
  await signIn('ayse')
  await see('Hot Rooms')
  require('@/core/pages/links').openAppLink('https://yuvo.example/news', 'News')
  await see('News')

  const site = () => screen.UNSAFE_getByType('WebView' as never).props
  const wander = (url: string, canGoBack: boolean) =>
    act(async () => site().onNavigationStateChange({ url, canGoBack }))
  const openURL = jest.mocked(Linking.openURL).mockResolvedValue(true)
  const isFollowed = (url: string, isTopFrame = true) => site().onShouldStartLoadWithRequest({ url, isTopFrame })
  expect(isFollowed('https://yuvo.example/more')).toBe(true)
  // Other apps show these, unless a mere part of the site asks.
  const elsewhere = ['mailto:help@yuvo.example', 'http://yuvo.example/old']
  for (const url of elsewhere) expect([isFollowed(url), isFollowed(url, false)]).toEqual([false, false])
  expect(openURL.mock.calls).toEqual(elsewhere.map((url) => [url]))

  await wander('https://elsewhere.example/more', true)
  await see('elsewhere.example')
  await pressBack()
  await see('News')
  await wander('https://yuvo.example/news', false)
  await pressBack()
  await seeNoMore('News')
})
