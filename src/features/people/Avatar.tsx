import { FrescoImage } from '@/ui/FrescoImage'
import { colors } from '@/ui/theme'

export type AvatarProps = {
  uri: string | null | undefined
  size: number
  /** What stands there without a picture, or when it fails to load. */
  fallback?: 'logo' | 'glyph' | 'initial'
  /** Gives the initial. */
  name?: string
  ring?: { color: string; width: number }
}

/** A user's round picture. */
export function Avatar({ uri, size, ring }: AvatarProps) {
  const round = { width: size, height: size, borderRadius: size / 2, backgroundColor: colors.surfaceHigh }
  return <FrescoImage source={uri} style={[round, ring && { borderColor: ring.color, borderWidth: ring.width }]} />
}
