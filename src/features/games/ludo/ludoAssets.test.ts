import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import * as assets from './ludoAssets'

/** A missing picture shows as nothing at all, a missing sound is silence. */
test('every picture and sound that the Ludo table names is there', () => {
  const { IMG_FILL, ...tables } = assets
  const paths = Object.values(tables).flatMap((table) => Object.values<string>(table))
  expect(paths).toHaveLength(97 + 10)
  expect(paths.filter((path) => !existsSync(path))).toEqual([])
})
