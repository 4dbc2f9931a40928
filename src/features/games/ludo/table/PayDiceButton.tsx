import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoNotice } from '../ludoColors'

type PayDiceButtonProps = {
  scale: number
  /** Paid dice that the user has left. */
  left: number
  /** False: it keeps its place, unseen. */
  isUsable: boolean
  onPress: () => void
}

/** Opens the paid dice, with their rules beside it. For the user's own seat. */
export function PayDiceButton({ scale, left, isUsable, onPress }: PayDiceButtonProps) {
  const t = useText('screens')
  const title = t('ludo106.payTimes', { count: left })
  const side = 40 * scale
  const rules = () =>
    dialog.tell({
      title,
      message: `${t('ludo106.rule.payDice')}\n\n${t('ludo106.pay.hint')}`,
      ...ludoNotice,
      icon: 'flash-outline',
    })
  return (
    <View aria-hidden={!isUsable} style={[styles.row, !isUsable && styles.unseen]}>
      <Pressable role="button" disabled={!isUsable} hitSlop={6} onPress={onPress} style={{ width: side }}>
        <FittingText minScale={0.7} style={[styles.left, { fontSize: 10 * scale, lineHeight: 14 * scale }]}>
          {title}
        </FittingText>
        <FrescoImage source={IMG.payDice} style={{ width: side, height: side }} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={`${title}: ${t('ludo106.rules')}`}
        disabled={!isUsable}
        hitSlop={8}
        onPress={rules}
        style={{ marginLeft: 6 * scale, marginTop: 16 * scale }}
      >
        <FrescoImage source={IMG.payRule} style={{ width: 22 * scale, height: 22 * scale }} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: 4 },
  unseen: { opacity: 0, pointerEvents: 'none' },
  left: { fontFamily: fonts.sans, fontWeight: '700', textAlign: 'center', color: colors.white },
})
