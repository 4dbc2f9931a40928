/*
 * Draws the round picture of a sender, with a small badge for the type of news that juts out a
 * little at the lower right. The app's own avatar goes along as a fallback.
 */
import { StyleSheet, View } from 'react-native'
import { avatarVariant } from '@/features/people/avatarVariant'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette } from '@/ui/theme'
import { TypeBadge } from './TypeBadge'

/**
 * Also goes to `avatarVariant`, so that the picture asked for and the one drawn change together.
 */
const SIZE = 44

/** Who the news comes from, and on the badge what kind it is. */
export function SenderPicture({ uri, type }: { uri: string; type: string }) {
  return (
    <View>
      <FrescoImage
        source={avatarVariant(uri, SIZE)}
        fallbackSource={bundledAssetUri('assets/images/avatar.png')}
        style={styles.picture}
      />
      <View style={styles.badge}>
        <TypeBadge type={type} size={20} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  picture: {
    width: SIZE,
    height: SIZE,
    borderWidth: 1.5,
    borderColor: palette.cyan.edge,
    borderRadius: SIZE / 2,
    backgroundColor: colors.surfaceHigh,
  },
  badge: { position: 'absolute', right: -4, bottom: -3 },
})
