import type { VipLevel } from '@protocol/vip'
import { StyleSheet, Text, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { fonts, gradients, palette, radius } from '@/ui/theme'

/** The badge of a VIP level with its name. `size` is that of the picture. */
export function VipPill({ entry: { imageUrl, level }, size }: { entry: VipLevel; size: number }) {
  const box = { width: size, height: size }
  return (
    <GradientBox colors={gradients.gold} style={[styles.pill, { gap: size / 8, paddingHorizontal: size / 4 }]}>
      {imageUrl ? (
        <EffectMedia uri={imageUrl} loops={0} style={box} />
      ) : (
        <View style={[box, styles.sign]}>
          <Icon name="diamond" size={size * 0.7} color={palette.gold.deep} />
        </View>
      )}
      <Text allowFontScaling={false} style={[styles.text, { fontSize: size * 0.5, lineHeight: size * 0.7 }]}>
        {`VIP${level}`}
      </Text>
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', borderRadius: radius.pill },
  sign: { alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: fonts.sans, fontWeight: '800', color: palette.bg900 },
})
