import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DEFAULT_AVATAR } from '@/features/people/hiddenNames'
import { useShownProfile } from '@/features/people/ShownProfile'
import type { Person } from '@/features/people/toPerson'
import { Gradient } from '@/ui/Gradient'
import { GradientBox } from '@/ui/GradientBox'
import { diagonal, gradients, palette, radius, spacing } from '@/ui/theme'
import { AlbumCarousel } from './AlbumCarousel'
import { CoverIdentity } from './CoverIdentity'

type ProfileCoverProps = {
  /** Lies across the top, below the phone's own bar. */
  topBar?: ReactNode
  /** Floats on the right. */
  findMe?: ReactNode
  /** As a list knew them, while the profile is on its way. */
  met?: Person
}

/** Somebody's pictures, and who they are. */
export function ProfileCover({ topBar, findMe, met }: ProfileCoverProps) {
  const { userId, profile } = useShownProfile()
  const { top } = useSafeAreaInsets()
  // Otherwise a phone's notch would push the bar onto the faces.
  const height = COVER_HEIGHT + top
  const picture = profile ? profile.profilePicture : met?.avatar

  return (
    <GradientBox colors={gradients.brandSoft} {...diagonal} style={[styles.cover, { height }]}>
      <View style={styles.fill}>
        <Bubbles />
        <AlbumCarousel userId={userId} coverPictureUrl={picture === DEFAULT_AVATAR ? null : picture} height={height} />
      </View>
      <View style={styles.identity}>
        <CoverIdentity met={met} />
      </View>
      <View style={[styles.bar, { paddingTop: top }]}>{topBar}</View>
      <View style={styles.findMe}>{findMe}</View>
    </GradientBox>
  )
}

/** What stands there without any picture: the colours alone would look flat. */
const Bubbles = () => (
  <>
    {bubbles.map((place) => (
      <Gradient key={place.width} colors={glass} style={[styles.bubble, place]} />
    ))}
    <Gradient colors={dusk} style={styles.fill} />
  </>
)

const glass = ['rgba(255,255,255,0.22)', 'rgba(255,255,255,0)'] as const
const dusk = ['rgba(2,6,10,0)', 'rgba(2,6,10,0.6)'] as const
const bubbles = [
  { width: 220, height: 220, top: 36, right: -50 },
  { width: 110, height: 110, top: 88, right: 128 },
  { width: 44, height: 44, top: 70, right: 250 },
] as const

const COVER_HEIGHT = 300

const styles = StyleSheet.create({
  cover: { overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill },
  bubble: { position: 'absolute', borderRadius: radius.full },
  // The red of VIP names stays readable upon the brightest picture.
  bar: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: palette.overlay.strong },
  identity: {
    position: 'absolute',
    left: spacing.lg,
    // In Arabic, the line below the name just fits so.
    right: spacing.sm,
    // The dots of the album lie below.
    bottom: 22,
    pointerEvents: 'box-none',
  },
  findMe: { position: 'absolute', right: spacing.md, bottom: 140, pointerEvents: 'box-none' },
})
