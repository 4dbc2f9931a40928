import { expect, jest, test } from '@jest/globals'
import { act, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { openApp, see, signIn, tap, until } from './phone'

test('a film with a mask plays in a web page, which alone may say that it is over', async () => {
  await openApp()
  await signIn('ayse')
  await see('Hot Rooms')
  require('@/core/pages/navigation').resetTo('Gallery', { section: 'films' })
  await tap('Film, mask right')
  const page = () => screen.UNSAFE_getByType('WebView' as never).props
  await until(page)
  const { source, onMessage, onShouldStartLoadWithRequest } = page()
  // Or its pixels couldn't be read.
  expect(source.baseUrl).toMatch(/crown\.mp4$/)
  expect(onShouldStartLoadWithRequest({ url: 'market://details' })).toBe(false)

  const say = (message: object, url: string) =>
    act(async () => onMessage({ nativeEvent: { data: JSON.stringify(message), url } }))
  const recover = jest.fn(async () => {})
  require('@/platform/voice/interruptions').setRecovery(recover)
  await say({ type: 'start', ms: 60_000 }, source.baseUrl)
  await say({ type: 'end' }, 'https://elsewhere.example')
  await new Promise((resolve) => setTimeout(resolve, 600))
  await see('Playing')
  await say({ type: 'end' }, source.baseUrl)
  await see('Over')
  // Its sound takes that of a room away.
  expect(recover.mock.calls.length > 0).toBe(Platform.OS === 'ios')

  // By now the phone has its own copy, which the page is given whole: it can't open files.
  const { resolveMediaUrl } = require('@/platform/storage/mediaCache')
  await until(async () => expect(await resolveMediaUrl(source.baseUrl)).toMatch(/^file:/))
  await tap('Film, mask right')
  await until(() => {
    const { html, baseUrl } = page().source
    expect(baseUrl).toBeUndefined()
    expect(html).toContain('"data:video/mp4;base64,')
  })
})
