/*
 * Shows `GiftAnimation` on a small stage with a button for each kind of gift, to compare films,
 * moving pictures, stills and missing addresses by eye. A press puts a gift into `playing`, the
 * animation gets it as `data`, and `onComplete` sets it back to null, which turns the line below
 * the stage to "Over". The text behind the stage makes it visible where a film is see-through.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { GradientBox } from '@/ui/GradientBox'
import { colors, gradients, typography } from '@/ui/theme'
import { GiftAnimation, type GiftAnimationProps } from './GiftAnimation'

type Gift = NonNullable<GiftAnimationProps['data']>

/**
 * An empty `file` stays an empty address instead of becoming a path to the folder, which leaves
 * only the still picture. `rest` comes last, so it can replace any default, even that picture.
 */
const gift = (file: string, rest: Partial<Gift> = {}): Gift => ({
  giftAnimationUrl: file && art(`gifts/${file}`),
  giftImageUrl: art('emoji/1f381.webp'),
  quantity: 1,
  alphaSide: 'right',
  ...rest,
})

const gifts: Record<string, Gift> = {
  'Film, mask right': gift('crown.mp4', { quantity: 7 }),
  'Film, mask left': gift('rocket.mp4', { alphaSide: 'left' }),
  'Film, mask top right': gift('castle.mp4', { alphaSide: 'topright' }),
  'Film without mask': gift('galaxy.mp4', { alphaSide: 'none' }),
  SVGA: gift('butterflies.svga', { quantity: 7 }),
  GIF: gift('confetti.gif', { quantity: 7 }),
  'Moving picture': gift('cake.webp', { quantity: 7 }),
  Picture: gift('', { quantity: 777 }),
  'No address': gift('', { giftImageUrl: '' }),
  'Missing film': gift('missing.mp4'),
}

export function Gallery() {
  // Holds a fresh copy of the gift at each press, so pressing the same button again still changes
  // the state and hands `GiftAnimation` a new object.
  const [playing, setPlaying] = useState<Gift | null>(null)
  const [isMuted, setMuted] = useState(false)
  return (
    <Example name="GiftAnimation: each press plays from the start">
      <GradientBox colors={gradients.brand} style={styles.stage}>
        <Text style={styles.text}>{'What lies behind shows through. '.repeat(30)}</Text>
        <GiftAnimation data={playing} muted={isMuted} onComplete={() => setPlaying(null)} />
      </GradientBox>
      <Text style={styles.text}>{playing ? 'Playing' : 'Over'}</Text>
      <View style={styles.buttons}>
        {Object.entries(gifts).map(([name, data]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setPlaying({ ...data })} />
        ))}
        <Button kind="quiet" label={isMuted ? 'With sound' : 'Muted'} onPress={() => setMuted(!isMuted)} />
      </View>
    </Example>
  )
}

const styles = StyleSheet.create({
  stage: { width: 270, height: 480, padding: 16, overflow: 'hidden' },
  text: { ...typography.body, color: colors.text },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
