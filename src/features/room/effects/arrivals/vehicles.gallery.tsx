import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { colors, typography } from '@/ui/theme'
import { CarEntryAnimation } from './CarEntryAnimation'

const vehicles = { Picture: 'horse.webp', SVGA: 'saucer.svga', Film: 'sports_car.mp4', 'Missing film': 'missing.mp4' }

export function Gallery() {
  const [playing, setPlaying] = useState('')
  return (
    <Example name="CarEntryAnimation: drives through once">
      <View style={styles.stage}>
        <CarEntryAnimation visible carAnimationUrl={playing} onComplete={() => setPlaying('')} />
      </View>
      <Text style={styles.text}>{playing ? 'On its way' : 'Gone'}</Text>
      {Object.entries(vehicles).map(([name, file]) => (
        <Button key={name} kind="quiet" label={name} onPress={() => setPlaying(art(`cars/${file}`))} />
      ))}
    </Example>
  )
}

const styles = StyleSheet.create({
  stage: { width: 270, height: 480, overflow: 'hidden' },
  text: { ...typography.body, color: colors.text },
})
