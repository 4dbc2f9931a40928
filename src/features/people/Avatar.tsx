import { StyleSheet, Text, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, typography } from '@/ui/theme'
import { avatarVariant } from './avatarVariant'
import { DEFAULT_AVATAR } from './hiddenNames'
import { initialOf } from './initialOf'

export type AvatarProps = {
  uri: string | null | undefined
  size: number
  /** Its initial stands there without a picture, or when it fails to load. */
  name?: string
  /** What stands there without a name. */
  fallback?: 'logo' | 'glyph'
  /** Lies within `size`. */
  ring?: { color: string; width: number }
  /** Whether a moving picture moves. */
  animated?: boolean
}

/** A user's round picture. */
export function Avatar({ size, ring, ...face }: AvatarProps) {
  if (!ring) return <Face size={size} {...face} />
  return (
    <View style={[styles.disc, circle(size), { backgroundColor: ring.color }]}>
      <Face size={size - 2 * ring.width} {...face} />
    </View>
  )
}

function Face({ uri, size, animated, ...rest }: Omit<AvatarProps, 'ring'>) {
  return (
    <FrescoImage
      // The service has one picture for everybody who has none: it says nothing of them.
      source={uri && uri !== DEFAULT_AVATAR ? avatarVariant(uri, size) : null}
      autoPlay={animated}
      instead={<Faceless size={size} {...rest} />}
      style={[circle(size), styles.waiting]}
    />
  )
}

function Faceless({ size, fallback = 'logo', name: given }: Pick<AvatarProps, 'size' | 'fallback' | 'name'>) {
  // Of digits alone, it may come as a number.
  const name = String(given ?? '')
  if (name.trim()) {
    return (
      <View style={[styles.disc, circle(size), { backgroundColor: tintOf(name) }]}>
        <Text allowFontScaling={false} style={[styles.initial, { fontSize: size * 0.45, lineHeight: size * 0.6 }]}>
          {initialOf(name)}
        </Text>
      </View>
    )
  }
  if (fallback === 'logo') {
    return <FrescoImage source={bundledAssetUri('assets/images/logo.png')} style={circle(size)} />
  }
  return (
    <View style={[styles.disc, circle(size), styles.waiting]}>
      <Icon name="person" size={size * 0.5} color={colors.textSecondary} />
    </View>
  )
}

const tints = [colors.primaryDim, colors.accentDim, colors.genderOther, palette.bg500]

/** Everybody keeps theirs. */
const tintOf = (name: string) => tints[(name.charCodeAt(0) + name.length) % tints.length]

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  waiting: { backgroundColor: colors.surfaceHigh },
  initial: { fontFamily: typography.md.fontFamily, fontWeight: '700', color: colors.white },
})
