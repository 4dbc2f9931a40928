import type { PouchBroadcast } from '@protocol/pouches'
import { expect, test, vi } from 'vitest'
import { readBroadcast } from './readBroadcast'

vi.mock('@/ui/bundledAssetUri', () => ({ bundledAssetUri: (path: string) => path }))

const own = (style: string) => `assets/room-fx/pouch/bg_${style}.webp`

test.each<[string, Partial<Record<keyof PouchBroadcast, unknown>>, art: string | undefined]>([
  ['a normal one', {}, own('lv1')],
  ['a super one', { tier: 'super', amount: 'much' }, own('lv3')],
  ['the server names one of ours', { tier: 'super', banner: { style: 'lv2' } }, own('lv2')],
  ['… or none that we have', { banner: { style: '../lv2' } }, own('lv1')],
  ['a picture of its own', { banner: { style: 'custom', url: 'https://a.b/c.webp' } }, 'https://a.b/c.webp'],
  ['an address that is none', { banner: { style: 'custom', url: 'javascript:alert(1)' } }, own('lv1')],
  ['from nowhere', { roomId: '' }, undefined],
])('%s', (_name, news, art) => {
  expect(readBroadcast({ roomId: 'r', ...news } as PouchBroadcast)?.art).toBe(art)
})
