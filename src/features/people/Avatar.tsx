import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, typography } from '@/ui/theme'
import { avatarVariant } from './avatarVariant'

export type AvatarProps = {
  uri: string | null | undefined
  size: number
  /** What stands there without a picture, or when it fails to load. */
  fallback?: 'logo' | 'glyph' | 'initial'
  /** Gives the initial. */
  name?: string
  /** Lies within `size`. */
  ring?: { color: string; width: number }
  /** Whether a moving picture moves. */
  animated?: boolean
}

/** A user's round picture. */
export function Avatar({ size, ring, ...face }: AvatarProps) {
  // Each address gets its own chance to load.
  if (!ring) return <Face key={face.uri} size={size} {...face} />
  return (
    <View style={[styles.disc, circle(size), { backgroundColor: ring.color }]}>
      <Face key={face.uri} size={size - 2 * ring.width} {...face} />
    </View>
  )
}

function Face({ uri, size, fallback = 'logo', name, animated }: Omit<AvatarProps, 'ring'>) {
  const [hasFailed, setHasFailed] = useState(false)
  if (uri && !hasFailed) {
    return (
      <FrescoImage
        source={avatarVariant(uri, size)}
        autoPlay={animated}
        onFinalError={() => setHasFailed(true)}
        style={[circle(size), styles.waiting]}
      />
    )
  }
  if (fallback === 'logo') {
    return <FrescoImage source={bundledAssetUri('assets/images/logo.png')} style={circle(size)} />
  }
  if (fallback === 'glyph') {
    return (
      <View style={[styles.disc, circle(size), styles.waiting]}>
        <Icon name="person" size={size * 0.5} color={colors.textSecondary} />
      </View>
    )
  }
  return (
    <View style={[styles.disc, circle(size), styles.tinted]}>
      <Text allowFontScaling={false} style={[styles.initial, { fontSize: size * 0.4 }]}>
        {[...(name?.trim() ?? '')][0]?.toUpperCase() ?? '?'}
      </Text>
    </View>
  )
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  waiting: { backgroundColor: colors.surfaceHigh },
  tinted: { backgroundColor: colors.primaryFade },
  initial: { fontFamily: typography.md.fontFamily, fontWeight: '700', color: colors.primary },
})
