import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { rocketLevels } from '../../../server/room/luck/rocketLevels'

/** Without its film a launch goes straight to the rewards, and nobody would notice. */
test('every level of the room rocket has its picture and its film', () => {
  const files = rocketLevels.flatMap((_, i) => [`icon_lv${i + 1}.webp`, `launch_lv${i + 1}.mp4`])
  expect(files).toHaveLength(20)
  expect(files.filter((file) => !existsSync(`assets/room-fx/rocket/${file}`))).toEqual([])
})
