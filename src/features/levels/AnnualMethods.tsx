import { StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'
import { MethodRow } from './MethodRow'

const methods = [
  { name: 'methodSendGifts', sign: 'gift', color: '#8b5cf6', opens: null },
  { name: 'methodBuyCars', sign: 'car-sports', color: '#ec4899', opens: 'Mall' },
  { name: 'methodBuyFrames', sign: 'image-frame', color: '#3b82f6', opens: 'Mall' },
  { name: 'methodBuyBubble', sign: 'chat-processing', color: '#ef4444', opens: 'Mall' },
  { name: 'methodBuyVip', sign: 'vip', color: '#d4a017', opens: 'VipCenter' },
  { name: 'methodAttendActivities', sign: 'star-circle', color: '#22c55e', opens: null },
] as const

/** How people earn points for this year's wealth. */
export function AnnualMethods() {
  const t = useText('screens')
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {t('userLevel.howToLevelUp')}
      </Text>
      {methods.map(({ name, sign, color, opens }) => (
        <MethodRow
          key={name}
          title={t(`userLevel.${name}`)}
          line={name === 'methodAttendActivities' ? '' : t('userLevel.rateOneCoinExp')}
          value="+1"
          color={color}
          sign={sign}
          onPress={opens ? () => go(opens) : undefined}
        />
      ))}
    </>
  )
}

const styles = StyleSheet.create({ heading: { ...typography.h3, color: colors.text } })
