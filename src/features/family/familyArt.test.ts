import { existsSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { FAMILY_ART, familyGradeBadge, familyProfileBg, familyTaskIcon } from './familyArt'

vi.mock('@/ui/bundledAssetUri', () => ({ bundledAssetUri: (path: string) => path }))

/** A missing picture shows as nothing at all, so nobody would notice a wrong name. */
test('every picture that families name has been drawn', () => {
  const grades = [1, 2, 3, 4, 5].flatMap((grade) => [familyGradeBadge(grade), familyProfileBg(grade)])
  const types = 'login on_mic watch live_stream send_gift recv_gift new_friend new_follow new_fan friend_chat bet'
  const all = [...Object.values(FAMILY_ART), ...grades, ...types.split(' ').map(familyTaskIcon)]
  expect(new Set(all).size).toBe(24)
  expect(all.filter((path) => !existsSync(path))).toEqual([])
})
