import { beforeEach, expect, test, vi } from 'vitest'
import { openAppLink, openBannerTarget } from './links'
import { go } from './navigation'

vi.mock('./navigation', () => ({ go: vi.fn() }))
beforeEach(() => vi.mocked(go).mockClear())

/** What was opened; nothing at all for `false`. */
const opens = (isOpened: boolean, page: unknown[] | false) => {
  expect(vi.mocked(go).mock.calls).toEqual(page ? [page] : [])
  expect(isOpened).toBe(page !== false)
}

test.each<[string | null, unknown[] | false]>([
  [' YUVO://VIP ', ['VipCenter']],
  ['yuvo://mall/123', ['Mall']],
  ['yuvo://family?from=banner', ['FamilySquare']],
  ['yuvo://profile/abc%20def', ['UserProfile', { userId: 'abc def' }]],
  ['yuvo://post/p1/extra?x=1#top', ['Comments', { postId: 'p1/extra' }]],
  ['yuvo://party', ['PartySquare']],
  ['yuvo://party/42', ['PartyDetail', { partyId: '42' }]],
  [' HTTPS://yuvo.example/a?b=1 ', ['WebViewScreen', { url: 'HTTPS://yuvo.example/a?b=1', title: 'Prizes' }]],
  ['yuvo://profile', false],
  ['yuvo://post/', false],
  ['yuvo://mall/50%', false],
  ['yuvo:///mall', false],
  ['yuvo://constructor', false],
  ['see yuvo://mall', false],
  ['mailto:help@yuvo.example', false],
  ['javascript:alert(1)//https://', false],
  [' ', false],
  [null, false],
])('the link %s', (link, page) => opens(openAppLink(link, 'Prizes'), page))

test.each<[string, Parameters<typeof openBannerTarget>[0], unknown[] | false]>([
  [
    'its link first',
    { targetUrl: 'http://yuvo.example', title: 'Prizes', targetScreen: 'post', targetId: 'p1' },
    ['WebViewScreen', { url: 'http://yuvo.example', title: 'Prizes' }],
  ],
  ['a profile', { targetScreen: 'profile', targetId: ' u1 ' }, ['UserProfile', { userId: 'u1' }]],
  [
    'its post when the link is broken',
    { targetUrl: 'yuvo://post/%zz', targetScreen: 'post', targetId: 'p1' },
    ['Comments', { postId: 'p1' }],
  ],
  ['nothing for a blank id', { targetScreen: 'profile', targetId: ' ' }, false],
  ['nothing for another screen', { targetScreen: 'room', targetId: 'r1' }, false],
])('a banner opens %s', (_name, banner, page) => opens(openBannerTarget(banner), page))
