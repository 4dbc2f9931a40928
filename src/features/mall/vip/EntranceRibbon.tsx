import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { spacing } from '@/ui/theme'
import { type Pack, packArt } from './entrancePack'

type EntranceRibbonProps = {
  pack: Pack
  /** Without a rank there is less to keep clear of. */
  isPlain?: boolean
  /** Within the round end. */
  face: ReactNode
  /** What stands on the cloth. */
  children: ReactNode
}

/** The ribbon of whoever comes into a room, for a row of 48 points. */
export function EntranceRibbon({ pack, isPlain, face, children }: EntranceRibbonProps) {
  const art = packArt(pack)
  return (
    <>
      <FrescoImage source={art.left} resizeMode="stretch" style={styles.left} />
      <View style={[styles.middle, isPlain && styles.plain]}>
        <FrescoImage source={art.mid} resizeMode="stretch" style={styles.cloth} />
        {children}
      </View>
      <FrescoImage source={art.right} resizeMode="stretch" style={styles.right} />
      <View style={styles.face}>{face}</View>
    </>
  )
}

const styles = StyleSheet.create({
  left: { width: 22, height: 24 },
  middle: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, height: 24, minWidth: 13, paddingLeft: 16 },
  plain: { paddingRight: 6 },
  // It overlaps both ends, or some screens would show a line between them. The ends themselves would cut the words.
  cloth: { ...StyleSheet.absoluteFill, left: -1, right: -1 },
  right: { width: 48, height: 48 },
  face: {
    position: 'absolute',
    left: 0,
    top: 1,
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
