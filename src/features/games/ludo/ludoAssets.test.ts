import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import * as assets from './ludoAssets'

/** A missing picture shows as nothing at all, a missing sound is silence. Effects and pranks come later. */
test('every picture and sound that the Ludo table names is there', () => {
  const { IMG_FILL, SPARKLE, PRANK, PRANK_HIT, IMG, ...tables } = assets
  const { laugh, cry, ...pictures } = IMG
  const paths = [pictures, ...Object.values(tables)].flatMap((table) => Object.values<string>(table))
  expect(paths).toHaveLength(71 + 10)
  expect(paths.filter((path) => !existsSync(path))).toEqual([])
})
