/*
 * Checks giftBannerLook case by case: which background file or own picture it picks, and how long
 * the banner stands.
 */
import type { GiftBanner } from '@protocol/gifts'
import { expect, test, vi } from 'vitest'
import { giftBannerLook } from './giftBannerLook'

// Cuts the path down to the file name, so a case can expect 'bg_lv1.webp' and needs no real asset.
vi.mock('@/ui/bundledAssetUri', () => ({ bundledAssetUri: (path: string) => path.replace(/^.*\//, '') }))

test.each<[string, GiftBanner | null, art: string, holdMs: number]>([
  ['none', null, 'bg_lv1.webp', 3000],
  ['a level as text', { level: '3' }, 'bg_lv3.webp', 5000],
  ['a level that is none', { level: 'x' }, 'bg_lv1.webp', 3000],
  ['a level beyond the last', { level: 9 }, 'bg_lv4.webp', 6000],
  ['a style dearer than its level', { level: 1, style: 'lv4' }, 'bg_lv4.webp', 3000],
  ['a picture of its own', { level: 2, style: 'custom', url: 'own.webp' }, 'own.webp', 4000],
  ['a picture of its own that is missing', { level: 2, style: 'custom' }, 'bg_lv2.webp', 4000],
])('%s', (_name, banner, art, holdMs) => {
  expect(giftBannerLook(banner)).toEqual({ art, holdMs })
})
