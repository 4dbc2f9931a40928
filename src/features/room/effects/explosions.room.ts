import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { warmPicture } from '@/ui/warmPicture'
import { visit } from '../session/visit'
import { explosions } from './burstPlan'

/** By then the room and its people are there. */
const IDLE_AFTER_MS = 5000

visit.onStart(() => {
  visit.after(IDLE_AFTER_MS, () => {
    for (const path of explosions) warmPicture(bundledAssetUri(path))
  })
})
