/*
 * Checks that odd levels still lead to one of the five drawn hearts, and that the bundled pictures
 * gathered here exist on disk.
 */
import { existsSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { BIND_TILE, CP_CENTER_OWN, friendlyPointIconForLevel, HEART, heartForLevel, PROFILE_UI } from './cpArt'

// Handing the path back unchanged lets existsSync look it up from the working directory.
vi.mock('@/ui/bundledAssetUri', () => ({ bundledAssetUri: (path: string) => path }))
vi.mock('./cpAssets', () => ({ useCpAssets: () => ({}) }))

/** A picture that isn't there leaves a gap, and nothing says so. */
test('every level has its pictures, whatever the server calls it', () => {
  const levels = [undefined, 'soon', -3, 0, 1, '2', 3, 4, 5, 6]
  const hearts = levels.map((level) => heartForLevel(level))
  // One digit for each level above: undefined, "soon", -3 and 0 fall back to 1, and 6 stops at 5.
  expect(hearts.map((path) => path.match(/lv(\d)/)?.[1]).join('')).toBe('1111123455')

  const others = [HEART, CP_CENTER_OWN, PROFILE_UI, BIND_TILE].flatMap((pictures) => Object.values(pictures))
  const files = [...hearts, ...levels.map(friendlyPointIconForLevel), ...others]
  expect(files.filter((path) => !existsSync(path))).toEqual([])
})
