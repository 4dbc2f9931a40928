import { expect, test } from '@jest/globals'
import { act, screen } from '@testing-library/react-native'
import { openApp, see, signIn, tap } from './phone'

test('a film with a mask plays in a web page, which alone may say that it is over', async () => {
  await openApp()
  await signIn('ayse')
  await see('Hot Rooms')
  require('@/core/navigation').resetTo('Gallery', { section: 'films' })
  await tap('Film, mask right')
  const { source, onMessage, onShouldStartLoadWithRequest } = screen.UNSAFE_getByType('WebView' as never).props
  // Or its pixels couldn't be read.
  expect(source.baseUrl).toMatch(/crown\.mp4$/)
  expect(onShouldStartLoadWithRequest({ url: 'market://details' })).toBe(false)

  const say = (message: object, url: string) =>
    act(async () => onMessage({ nativeEvent: { data: JSON.stringify(message), url } }))
  await say({ type: 'start', ms: 60_000 }, source.baseUrl)
  await say({ type: 'end' }, 'https://elsewhere.example')
  await new Promise((resolve) => setTimeout(resolve, 600))
  await see('Playing')
  await say({ type: 'end' }, source.baseUrl)
  await see('Over')
})
