import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'
import { FAMILY_ART, FAMILY_GOLD } from './familyArt'

/** The ring's opening, as a part of its size. */
const OPENING = 0.74

type FamilyEmblemProps = {
  uri: string | null | undefined
  size: number
  /** Lies over the picture, within the ring. */
  children?: ReactNode
}

/** A family's picture in its golden ring, or a sign for people. */
export function FamilyEmblem({ uri, size, children }: FamilyEmblemProps) {
  const inner = circle(Math.round(size * OPENING))
  return (
    <View style={[styles.place, { width: size, height: size }]}>
      <View style={[styles.opening, inner]}>
        {uri ? (
          <FrescoImage source={uri} style={inner} />
        ) : (
          <Icon name="people" size={size * 0.4} color={FAMILY_GOLD} />
        )}
        {children}
      </View>
      <FrescoImage source={FAMILY_ART.avatarBg} resizeMode="contain" style={StyleSheet.absoluteFill} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center' },
  opening: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: colors.surface },
})
