import { expect, test } from 'vitest'
import { gradeShare, taskShare } from './progress'

test.each([
  [{ curScores: 50, nextLevelUpScores: 200 }, 0.25],
  [{ curScores: 300, nextLevelUpScores: 200 }, 1],
  [{ curScores: -5, nextLevelUpScores: 200 }, 0],
  [{ curScores: 50, nextLevelUpScores: 0 }, 0],
  [{ isMax: true, nextLevelUpScores: 0 }, 1],
  [{}, 0],
])('a family with %j has come %d of the way', (progress, share) => expect(gradeShare(progress)).toBe(share))

test.each([
  [{ current: 12, target: 30 }, 0.4],
  [{ current: 5, target: 3 }, 1],
  [{ current: 1, target: 0 }, 1],
  [{ current: 0, target: 0 }, 0],
  [{}, 0],
])('a task of %j is done by %d', (task, share) => expect(taskShare({ type: 'login', ...task })).toBe(share))
