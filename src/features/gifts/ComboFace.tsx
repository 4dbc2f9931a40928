import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/FrescoImage'

/** The pictures of the button itself, the back one first. */
export const faceArt = (level: number) =>
  ['bg', 'fg'].map((side) => bundledAssetUri(`assets/images/combo/combo_${side}_lv${level}.webp`))

/** What people press. */
export const ComboFace = ({ level }: { level: number }) => (
  <View style={StyleSheet.absoluteFill}>
    {faceArt(level).map((picture, i) => (
      <FrescoImage key={i} source={picture} resizeMode="contain" style={StyleSheet.absoluteFill} />
    ))}
  </View>
)
