import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'

/** A smile stands in for a picture that is missing or broken. */
export function EmojiPicture({ source, size }: { source?: string | null; size: number }) {
  const smile = <Icon name="happy-outline" size={size} color={colors.textMuted} />
  return <FrescoImage source={source} resizeMode="contain" instead={smile} style={{ width: size, height: size }} />
}
