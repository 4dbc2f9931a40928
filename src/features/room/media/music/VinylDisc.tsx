/*
 * Draws a large record: a coloured glow, a still picture of the vinyl and a label that turns. Only
 * the label is inside Turning, so starting and stopping never moves the light on the disc. Glow
 * and label take their colours from the title and therefore match.
 */
import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'
import { accent, labelColors } from './musicLook'
import { Turning } from './Turning'

type VinylDiscProps = { title?: string; size: number; iconSize: number; isSpinning: boolean }

/** Light falls on a record from outside and stays where it is: its label shows that it turns. */
export function VinylDisc({ title = '', size, iconSize, isSpinning }: VinylDiscProps) {
  // The label takes 0.38 of the disc, in whole units: a disc of 132 gets 50.16, rounded to 50.
  const label = Math.round(0.38 * size)
  const ownColors = labelColors(title)
  // The order is the order of painting: the glow lies behind, the picture covers its middle, and
  // the label comes on top.
  return (
    <View style={[styles.disc, { width: size, height: size }]}>
      <GradientBox {...accent} colors={ownColors} style={[styles.halo, { borderRadius: size }]} />
      <FrescoImage source={bundledAssetUri('assets/images/vinyl.webp')} style={StyleSheet.absoluteFill} />
      <Turning isOn={isSpinning}>
        <GradientBox
          {...accent}
          colors={ownColors}
          style={[styles.label, { width: label, height: label, borderRadius: label }]}
        >
          <Icon name="musical-notes" size={iconSize} color={colors.white} />
        </GradientBox>
      </Turning>
    </View>
  )
}

/**
 * The negative inset lets the glow reach 5 beyond each side, so a disc of 132 has one of 142.
 * Being absolute, it does not widen the disc's own box.
 */
const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  halo: { position: 'absolute', inset: -5, opacity: 0.5 },
  label: { alignItems: 'center', justifyContent: 'center' },
})
