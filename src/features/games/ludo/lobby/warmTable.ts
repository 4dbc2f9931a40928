import { Image } from 'react-native'
import { warmSounds } from '@/platform/playShort'
import { AVATAR_RING, DICE, IMG, PIECE, PROP, SOUND } from '../ludoAssets'

/** While people choose, all that their table needs is fetched: it stands at once. */
export function warmTable(): void {
  import('../Ludo106GameScreen').catch(() => {})
  warmSounds(Object.values(SOUND))
  const pictures = [IMG, PIECE, AVATAR_RING, DICE, PROP].flatMap((table) => Object.values<string>(table))
  for (const picture of pictures) if (picture) Image.prefetch(picture).catch(() => {})
}
