import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius, spacing } from '@/ui/theme'
import { WS_ART } from './starArt'
import { dark, gold } from './starLook'
import { PANEL_PAD, useStarSizes } from './useStarSizes'

/** A dark box with a golden edge and ornaments. */
export const Panel = ({ children }: { children: ReactNode }) => (
  <View>
    <PanelTop />
    <PanelPart>{children}</PanelPart>
    <PanelFoot />
  </View>
)

/** Lists, which draw one row after another, put their panel together from its parts. */
export function PanelTop() {
  const { content } = useStarSizes()
  const { art, ratio } = WS_ART.panelTop
  const width = 0.86 * content
  const height = width / ratio
  return (
    <View style={[styles.box, styles.top, { marginTop: 0.45 * height, height: 0.32 * height }]}>
      <FrescoImage
        source={bundledAssetUri(art)}
        resizeMode="contain"
        style={[styles.crown, { width, height, top: -0.45 * height }]}
      />
    </View>
  )
}

export const PanelPart = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>

export function PanelFoot() {
  const { content } = useStarSizes()
  const { art, ratio } = WS_ART.panelBottom
  return (
    <View>
      <View style={[styles.box, styles.foot]} />
      <FrescoImage
        source={bundledAssetUri(art)}
        resizeMode="contain"
        style={[styles.ornament, { width: 0.9 * content, aspectRatio: ratio }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: 14,
    paddingHorizontal: PANEL_PAD - 1,
    borderColor: gold.edge,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    backgroundColor: dark,
  },
  top: { alignItems: 'center', borderTopWidth: 1, borderTopLeftRadius: radius.xl, borderTopRightRadius: radius.xl },
  crown: { position: 'absolute' },
  foot: {
    height: radius.xl,
    borderBottomWidth: 1,
    borderBottomLeftRadius: radius.xl,
    borderBottomRightRadius: radius.xl,
  },
  ornament: { alignSelf: 'center', marginTop: spacing.xs },
})
