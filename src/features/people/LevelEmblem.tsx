import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { lighten } from '@/ui/colorMath'
import { PictureView } from '@/ui/pictures/PictureView'
import { emblemFor, type LevelKind } from './emblems'

/** A square picture that ships with the app. `tint` keeps its outline only. */
export function BadgePicture({ path, side, tint }: { path: string; side: number; tint?: string }) {
  return (
    <PictureView
      address={bundledAssetUri(path)}
      fit="contain"
      autoPlay
      tint={tint}
      style={{ width: side, height: side }}
    />
  )
}

/** The mark of a wealth or charm level, with a gem in the level's colour. */
export function LevelEmblem({
  kind,
  level,
  color,
  side,
}: {
  kind: LevelKind
  level: number
  color: string
  side: number
}) {
  const emblem = emblemFor(kind, level)
  if ('legend' in emblem) return <BadgePicture path={emblem.legend} side={side} />

  const { base, gem, shade } = emblem.layers
  return (
    // A new stage is a new emblem: mixed layers of two stages must never show.
    <View key={emblem.stage} style={{ width: side, height: side }}>
      <BadgePicture path={base} side={side} />
      <View style={StyleSheet.absoluteFill}>
        <BadgePicture path={gem} side={side} tint={lighten(color, 0.38)} />
      </View>
      <View style={StyleSheet.absoluteFill}>
        <BadgePicture path={shade} side={side} />
      </View>
    </View>
  )
}
