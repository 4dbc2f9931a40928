/*
 * Collects the picture paths of level emblems, role badges and crests, then looks for each on the
 * disk.
 */
import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { emblemFor, VIP_CREST } from '@/features/people/emblems'
import { ROLE_STYLE } from '@/features/people/roleBadges'

/** A missing picture shows as nothing at all, so nobody would notice a wrong name. */
test('every badge that the app names has been drawn', () => {
  const levels = (['wealth', 'charm'] as const).flatMap((kind) =>
    [1, 51, 101, 151, 201, 251, 291].flatMap((level) => {
      const emblem = emblemFor(kind, level)
      return 'legend' in emblem ? [emblem.legend] : Object.values(emblem.layers)
    }),
  )
  const roles = Object.values(ROLE_STYLE).map(({ emblem }) => emblem)
  const all = [...levels, ...roles, ...Object.values(VIP_CREST)]
  // Paths that are shared count once. Whoever adds or drops a picture has to change this number
  // too.
  expect(new Set(all).size).toBe(49)
  // Compared with an empty list, a failure names the missing paths.
  expect(all.filter((path) => !existsSync(path))).toEqual([])
})
