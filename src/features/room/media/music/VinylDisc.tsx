import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/FrescoImage'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { accent } from './musicLook'
import { Turning } from './Turning'

/** Light falls on a record from outside and stays where it is: its label shows that it turns. */
export function VinylDisc({ size, iconSize, isSpinning }: { size: number; iconSize: number; isSpinning: boolean }) {
  const label = Math.round(0.32 * size)
  return (
    <View style={[styles.disc, { width: size, height: size }]}>
      <GradientBox {...accent} style={[styles.halo, { borderRadius: size }]} />
      <FrescoImage source={bundledAssetUri('assets/images/vinyl.webp')} style={StyleSheet.absoluteFill} />
      <Turning isOn={isSpinning}>
        <GradientBox {...accent} style={[styles.label, { width: label, height: label, borderRadius: label }]}>
          <Icon name="musical-notes" size={iconSize} color={colors.white} />
        </GradientBox>
      </Turning>
    </View>
  )
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  halo: { position: 'absolute', inset: -5, opacity: 0.5 },
  label: { alignItems: 'center', justifyContent: 'center' },
})
