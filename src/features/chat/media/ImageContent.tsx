import type { MessageMedia } from '@protocol/chat'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { getFullUrl } from '../messages/fullUrl'
import type { ContentProps } from '../messages/MessageContents'
import { useHold } from '../messages/useHold'
import { ImageViewerModal } from './ImageViewerModal'
import { copyOf, releaseCopy } from './ownCopies'

const SIDE = 200
/** Stands in the text's place where a photo came without words. */
const NO_CAPTION = 'Image'

/** A photo, and the words that came with it. A press opens it. */
export function ImageContent({ message: { key, content = '', media = {} }, said, onLongPress }: ContentProps) {
  const t = useText('components')
  const [viewed, setViewed] = useState('')
  const small = addressIn(media, ['thumbnailUrl', 'compressedUrl', 'originalUrl'])
  const whole = addressIn(media, ['originalUrl', 'compressedUrl', 'thumbnailUrl'])

  return (
    <>
      <Pressable
        role="button"
        aria-label={said(t('chatDetail.openPhoto'))}
        disabled={whole === ''}
        {...useHold(onLongPress)}
        onPress={() => setViewed(whole)}
        style={({ pressed }) => [styles.photo, pressed && styles.pressed]}
      >
        {/* Seen where the photo can't be had. */}
        <Icon name="image-outline" size={32} color={colors.textMuted} />
        <Photo messageKey={key} address={small} isHeld={viewed !== ''} />
      </Pressable>
      {content.trim() !== '' && content !== NO_CAPTION && <Text style={styles.caption}>{content}</Text>}
      <ImageViewerModal imageUrl={viewed} onClose={() => setViewed('')} />
    </>
  )
}

function addressIn(media: MessageMedia, names: readonly ('thumbnailUrl' | 'compressedUrl' | 'originalUrl')[]): string {
  const name = names.find((one) => media[one])
  return getFullUrl((name && media[name]) || '')
}

type PhotoProps = { messageKey: string; address: string /** Somebody looks at the own copy. */; isHeld: boolean }

/** An own photo keeps its local copy until the server's lies above it: nobody sees the change. */
function Photo({ messageKey, address, isHeld }: PhotoProps) {
  const [isLoaded, setLoaded] = useState(false)
  const copy = isLoaded ? undefined : copyOf(messageKey)
  useEffect(() => {
    if (isLoaded && !isHeld) releaseCopy(messageKey)
  }, [messageKey, isLoaded, isHeld])

  return (
    <>
      {copy && <FrescoImage source={copy} style={styles.fill} />}
      {address !== copy && (
        <FrescoImage source={address} onLoad={copy ? () => setLoaded(true) : undefined} style={styles.fill} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  photo: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: palette.glass.base,
  },
  fill: StyleSheet.absoluteFill,
  pressed: { opacity: 0.8 },
  caption: {
    ...typography.bodyLg,
    ...paragraph,
    maxWidth: SIDE,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s6,
    color: colors.text,
  },
})
