/*
 * Shows sample frames, microphone waves, bubbles and badges, each path turned into a picture
 * source by art. Frames and waves go through Worn, which puts them on a sample participant and
 * draws that in MicSlot; bubbles and badges are drawn directly. Gallery marks the id of
 * speaker-can as speaking once it has mounted, and Worn seats the same speaker-can, so the two
 * keys have to change together or the waves would have no speaker.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { setSpeakingIds } from '@/features/visit/voice/speaking'
import { art, Example } from '@/ui/Example'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { spacing } from '@/ui/theme'
import { MicSlot } from './MicSlot'
import { person } from './samplePeople'

/**
 * Each name is both the label and the React key of its example. What follows the question mark is
 * part of the path and goes to art with it.
 */
const frames = {
  'Neon Ring': 'frames/ring.webp?fs=1.35',
  'Golden Laurel': 'frames/laurel.webp',
  Comet: 'frames/comet.webp?fs=2',
  Halo: 'frames/halo.svga?fs=1.6',
  Phoenix: 'frames/phoenix.svga?fs=2',
  'VIP 1': 'vip/frame1.webp?fs=1.6',
  'VIP 2': 'vip/frame2.svga?fs=1.6',
  'VIP 3': 'vip/frame3.svga?fs=1.6',
  'VIP 4': 'vip/frame4.svga?fs=1.6',
  'VIP 5': 'vip/frame5.svga?fs=1.6',
}
const waves = { Wave: 'frames/wave.svga', Lightning: 'frames/lightning.svga' }
const bubbles = ['neon', 'gold', 'blossom'].map((name) => `bubbles/${name}.webp`)
/**
 * Names without their folder: badge1.webp is asked for as vip/badge1.webp.
 */
const badges = ['badge1.webp', 'badge2.webp', 'badge3.svga', 'badge4.svga', 'badge5.svga']

/** Everything that people wear, at the size in which a room shows it. */
export function Gallery() {
  // Waves show around whoever speaks.
  useEffect(() => setSpeakingIds(new Set([person('speaker-can').id])), [])

  // The levels 1 to 5 add vip/bubble1.webp to vip/bubble5.webp after the three named bubbles.
  // Paths serve as keys there, so none may occur twice.
  return (
    <>
      {Object.entries(frames).map(([name, path]) => (
        <Example key={name} name={name}>
          <Worn worn={{ equippedFrameUrl: art(path) }} />
        </Example>
      ))}
      {Object.entries(waves).map(([name, path]) => (
        <Example key={name} name={name}>
          <Worn worn={{ equippedMicWaveUrl: art(path) }} />
        </Example>
      ))}
      <Example name="Bubbles">
        {[...bubbles, ...[1, 2, 3, 4, 5].map((level) => `vip/bubble${level}.webp`)].map((path) => (
          <FrescoImage key={path} source={art(path)} resizeMode="stretch" style={styles.bubble} />
        ))}
      </Example>
      <Example name="Badges of VIP levels" row>
        {badges.map((file) => (
          <EffectMedia key={file} uri={art(`vip/${file}`)} loops={0} style={styles.badge} />
        ))}
      </Example>
    </>
  )
}

/** On small and large seats, over a dark theme and a bright one. */
function Worn({ worn }: { worn: Parameters<typeof person>[1] }) {
  // Two themes with two sizes give four seats for each item. The index will do as a key because
  // the list of themes is fixed.
  return (
    <View style={styles.themes}>
      {[styles.dark, styles.bright].map((theme, i) => (
        <View key={i} style={[styles.theme, theme]}>
          {[44, 64].map((size) => (
            <MicSlot key={size} participant={person('speaker-can', worn)} position={1} slotSize={size} />
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  themes: { flexDirection: 'row' },
  theme: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingVertical: spacing.s40,
  },
  dark: { backgroundColor: '#0b1020' },
  bright: { backgroundColor: '#e9c9a2' },
  bubble: { height: 52, marginBottom: spacing.sm },
  badge: { width: 96, height: 96 },
})
