/*
 * Shows the picture components side by side with a handful of shared addresses, so that fitting,
 * motion, fallbacks and failures can be compared by eye. The addresses are worked out once, when
 * the module loads. Still and moving pictures come from one table of props, while each effect and
 * the viewer keep a state of their own, so starting one leaves the others as they are.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '../Button'
import { bundledAssetUri } from '../bundledAssetUri'
import { art, Example } from '../Example'
import { colors, palette, typography } from '../theme'
import { EffectMedia } from './EffectMedia'
import { FrescoImage, type FrescoImageProps } from './FrescoImage'
import { FullScreenImageViewer } from './FullScreenImageViewer'
import { SVGAPlayerView } from './SVGAPlayerView'

/**
 * Also handed to `SVGAPlayerView` as the file that is no film.
 */
const gift = art('emoji/1f381.webp')
const moving = art('frames/comet.webp')
const film = art('frames/halo.svga')
const missing = art('deleted/picture.webp')
const logo = bundledAssetUri('assets/images/logo.png')

/**
 * A key serves as caption and as React key, so it has to be unique. `style` is set after the
 * spread, so one given here would be overridden.
 */
const pictures: Record<string, FrescoImageProps> = {
  cover: { source: gift },
  contain: { source: gift, resizeMode: 'contain' },
  stretch: { source: gift, resizeMode: 'stretch' },
  center: { source: gift, resizeMode: 'center' },
  moving: { source: moving, resizeMode: 'contain' },
  'autoPlay: off': { source: moving, resizeMode: 'contain', autoPlay: false },
  missing: { source: missing },
  'missing, with a fallback': { source: missing, fallbackSource: logo },
}

export function Gallery() {
  return (
    <>
      <Example name="FrescoImage" row>
        {Object.entries(pictures).map(([name, picture]) => (
          <View key={name} style={styles.example}>
            <FrescoImage {...picture} style={styles.wide} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </Example>
      <Example name="SVGAPlayerView: a film, and a file that is none" row>
        <SVGAPlayerView source={film} style={styles.square} />
        <SVGAPlayerView source={gift} style={styles.square} />
      </Example>
      <Example name="EffectMedia: plays and says when it is over">
        <Effect name="A film" uri={film} />
        <Effect name="A moving picture" uri={moving} />
        <Effect name="A Lottie animation" uri={art('reactions/heart.json')} />
        <Effect name="A missing film" uri={art('deleted/film.svga')} />
        <Effect name="A missing picture" uri={missing} />
      </Example>
      <Example name="FullScreenImageViewer">
        <Viewer />
      </Example>
    </>
  )
}

/**
 * `EffectMedia` is mounted only while the state is 'playing', and its `onEnd` takes it away again.
 * A press after the end therefore mounts a new one that starts afresh; a press during play changes
 * nothing.
 */
function Effect({ name, uri }: { name: string; uri: string }) {
  const [state, setState] = useState<'idle' | 'playing' | 'over'>('idle')
  return (
    <View style={styles.effect}>
      <View style={styles.square}>
        {state === 'playing' && (
          <EffectMedia uri={uri} onEnd={() => setState('over')} style={StyleSheet.absoluteFill} />
        )}
      </View>
      <Button kind="quiet" label={name} onPress={() => setState('playing')} />
      <Text style={styles.name}>{state}</Text>
    </View>
  )
}

/**
 * `initialIndex` counts from 0, so 1 opens at the moving picture, with the missing one next.
 */
const images = [{ url: gift }, { url: moving }, { uri: missing }, { url: logo }]

function Viewer() {
  // The viewer stays mounted and closes only because `onClose` sets this back.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button kind="quiet" label="Four pictures, the third is missing" onPress={() => setOpen(true)} />
      <FullScreenImageViewer visible={isOpen} images={images} initialIndex={1} onClose={() => setOpen(false)} />
    </>
  )
}

/**
 * The backgrounds show which part of a box a picture leaves uncovered.
 */
const styles = StyleSheet.create({
  example: { width: 96 },
  wide: { width: 96, height: 56, backgroundColor: palette.glass.base },
  square: { width: 96, height: 96, backgroundColor: palette.glass.base },
  effect: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...typography.xs, color: colors.textSecondary },
})
