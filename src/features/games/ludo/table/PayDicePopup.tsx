import type { DiceType } from '@protocol/ludo'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts, palette, radius } from '@/ui/theme'
import { IMG, IMG_FILL, PAY_ITEM } from '../ludoAssets'

type PaidDiceType = Exclude<DiceType, 0>

type PayDicePopupProps = {
  scale: number
  /** Of the next one, whichever it is. */
  price: number
  selected: DiceType
  onSelect: (type: PaidDiceType) => void
}

const kinds = [
  [1, 'small'],
  [2, 'big'],
  [3, 'odd'],
  [4, 'even'],
] as const

/** Four kinds of dice to choose from. */
export function PayDicePopup({ scale, price, selected, onSelect }: PayDicePopupProps) {
  const t = useText('screens')
  const words = { fontSize: 10.5 * scale, lineHeight: 14 * scale }
  return (
    <View style={[styles.panel, { padding: 8 * scale, borderRadius: radius.r14 * scale }]}>
      <View style={styles.row}>
        {kinds.map(([type, name]) => (
          <Pressable
            key={type}
            role="checkbox"
            aria-checked={type === selected}
            aria-label={`${t(`ludo106.pay.${name}`)}, ${price}`}
            hitSlop={4}
            onPress={() => onSelect(type)}
            style={[styles.kind, { width: 62 * scale, marginHorizontal: 3 * scale }]}
          >
            <View style={{ width: 48 * scale, height: 48 * scale }}>
              <FrescoImage source={PAY_ITEM[type]} style={IMG_FILL} />
              {type === selected && <FrescoImage source={IMG.payChecked} style={IMG_FILL} />}
            </View>
            <FittingText minScale={0.7} style={[styles.label, words]}>
              {t(`ludo106.pay.${name}`)}
            </FittingText>
            <View style={[styles.row, { gap: 3 * scale }]}>
              <FrescoImage source={IMG.coin} style={{ width: 13 * scale, height: 13 * scale }} />
              <Text allowFontScaling={false} style={[styles.price, { fontSize: 11 * scale }]}>
                {short(price, 'stake')}
              </Text>
            </View>
          </Pressable>
        ))}
      </View>
      <Text allowFontScaling={false} style={[styles.hint, words, { marginTop: 6 * scale, width: 272 * scale }]}>
        {t('ludo106.pay.hint')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    borderWidth: 1,
    borderColor: palette.glass.edge,
    backgroundColor: 'rgba(10,14,50,0.95)',
    boxShadow: '0 6px 16px rgba(0,0,0,0.5)',
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  kind: { alignItems: 'center' },
  label: { width: '100%', fontFamily: fonts.sans, fontWeight: '700', textAlign: 'center', color: colors.white },
  price: { fontFamily: fonts.sans, fontWeight: '700', color: colors.goldLight },
  hint: { fontFamily: fonts.sans, textAlign: 'center', color: colors.textSecondary },
})
