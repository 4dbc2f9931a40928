import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '../bundledAssetUri'
import { FrescoImage } from './FrescoImage'
import type { HoleFrame } from './holeFrame'

type InHoleProps = {
  frame: HoleFrame
  width: number
  /** How much larger than the hole its content is, so that no gap shows. */
  overlap?: number
  /** Gets the size in which it fills the hole. */
  children: (size: number) => ReactNode
}

/** A face or a gift that sits in the middle of its frame. */
export function InHole({ frame, width, overlap = 1.02, children }: InHoleProps) {
  const { art, ratio, cx, cy, d } = frame
  const height = width / ratio
  const size = Math.round(d * width * overlap)
  const place = { left: cx * width - size / 2, top: cy * height - size / 2, width: size, height: size }
  return (
    <View style={{ width, height }}>
      <View style={[styles.content, place]}>{children(size)}</View>
      <FrescoImage source={bundledAssetUri(art)} resizeMode="contain" style={StyleSheet.absoluteFill} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
})
