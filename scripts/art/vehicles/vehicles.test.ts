/*
 * Looks on disk for every path that the vehicles list.
 */
import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { vehicles } from '../../../server/mall/vehicles'

/** Whoever bought one would enter unseen. */
test('every vehicle has its film and its picture', () => {
  const files = Object.values(vehicles).flatMap((vehicle) => Object.values(vehicle))
  // With an empty list, the check below would pass unnoticed.
  expect(files.length).toBeGreaterThan(5)
  expect(files.filter((path) => !existsSync(`server${path}`))).toEqual([])
})
