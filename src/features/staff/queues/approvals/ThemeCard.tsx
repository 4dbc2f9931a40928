import type { PendingTheme } from '@protocol/staffQueues'
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { isVideoUrl } from '@/ui/pictures/isVideoUrl'
import { colors, typography } from '@/ui/theme'
import { fixMediaUrl } from '../queuesApi'
import { ThemeMedia } from '../ThemeMedia'
import { UnseenMedia } from '../UnseenMedia'
import { useShowing } from './Showing'
import { Uploader } from './Uploader'
import { themeUploader } from './uploaderText'

/** A background for rooms, as high as a phone. */
export function ThemeCard({ theme }: { theme: PendingTheme }) {
  const { view, isViewing } = useShowing()
  const [isBroken, setBroken] = useState(false)
  const url = fixMediaUrl(theme.animationUrl || theme.imageUrl)
  return (
    <>
      <Uploader user={themeUploader(theme)} time={theme.createdAt} />
      <Pressable
        role="button"
        aria-label="Arkaplanı büyüt"
        disabled={!url}
        onPress={() => view([url])}
        style={({ pressed }) => [styles.frame, pressed && styles.pressed]}
      >
        <ThemeMedia url={url} play={!isViewing} onError={() => setBroken(true)} style={styles.preview} />
      </Pressable>
      {isBroken ? (
        <UnseenMedia url={url} />
      ) : (
        <Text style={styles.hint}>
          {isVideoUrl(url) ? 'Video arkaplan · büyütmek için dokun' : 'Büyütmek için dokun'}
        </Text>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  frame: { width: '62%', alignSelf: 'center' },
  pressed: { opacity: 0.7 },
  preview: { aspectRatio: 1 / 1.78 },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
})
