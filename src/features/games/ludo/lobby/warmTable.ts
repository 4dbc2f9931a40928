import { Image } from 'react-native'
import { warmSounds } from '@/platform/sound/playShort'
import { AVATAR_RING, DICE, IMG, PIECE, PRANK, PRANK_HIT, PROP, SOUND, SPARKLE } from '../ludoAssets'

/** While people choose, all that their table needs is fetched: it stands at once. */
export function warmTable(): void {
  import('../Ludo106GameScreen').catch(() => {})
  warmSounds(Object.values(SOUND))
  const pictures = [IMG, PIECE, AVATAR_RING, DICE, PROP, SPARKLE, PRANK, PRANK_HIT].flatMap((table) =>
    Object.values<string>(table),
  )
  for (const picture of pictures) if (picture) Image.prefetch(picture).catch(() => {})
}
