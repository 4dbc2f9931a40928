import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { FrescoImage, type FrescoImageProps } from '@/ui/pictures/FrescoImage'
import { CP } from './cpArt'
import { useCpAssetUrl } from './cpAssets'

type CpSlotImageProps = {
  slot: string
  style?: StyleProp<ViewStyle>
  /** Fills the box in this way, for still pictures. Without it, the whole of whatever the slot holds shows. */
  resizeMode?: FrescoImageProps['resizeMode']
  /** "surface": a plain box stands in while the server has no such art. */
  placeholder?: 'none' | 'surface'
  surfaceColor?: string
  /** On top of it, whether there is a picture or not. */
  children?: ReactNode
}

/** Art of the relations, by the name of its slot. */
export function CpSlotImage(props: CpSlotImageProps) {
  const { slot, style, resizeMode, placeholder = 'none', surfaceColor = CP.surface, children } = props
  const uri = useCpAssetUrl(slot)
  const isBare = !uri && placeholder === 'none'
  if (isBare && !children) return null
  if (uri && !resizeMode && !children) return <EffectMedia uri={uri} loops={0} style={style} />

  return (
    <View style={[styles.box, style, !uri && !isBare && { backgroundColor: surfaceColor }]}>
      {uri && <Art uri={uri} resizeMode={resizeMode} />}
      {children}
    </View>
  )
}

const Art = ({ uri, resizeMode }: { uri: string; resizeMode: CpSlotImageProps['resizeMode'] }) =>
  resizeMode ? (
    <FrescoImage source={uri} resizeMode={resizeMode} style={StyleSheet.absoluteFill} />
  ) : (
    <EffectMedia uri={uri} loops={0} style={StyleSheet.absoluteFill} />
  )

const styles = StyleSheet.create({
  box: { pointerEvents: 'box-none' },
})
