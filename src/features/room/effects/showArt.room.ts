import { visit } from '@/features/visit/visit'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { warmPicture } from '@/ui/pictures/warmPicture'
import { explosions } from './gifts/burstPlan'
import { giftBannerLook } from './gifts/giftBannerLook'
import { tiers } from './gifts/trayTiers'

/** By then the room and its people are there. */
const IDLE_AFTER_MS = 5000

/** Words must not stand there before what they are written on. */
const grounds = [
  ...tiers.map(({ background }) => background),
  ...[1, 2, 3, 4].map((level) => giftBannerLook({ level }).art),
]

visit.onStart(() => {
  visit.after(IDLE_AFTER_MS, () => {
    for (const picture of [...grounds, ...explosions.map(bundledAssetUri)]) warmPicture(picture)
  })
})
