import { useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { across, colors, gradients, radius, spacing, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'

const QUANTITY_OPTIONS = [1, 7, 17, 77, 777]

type SendButtonsProps = {
  quantity: number
  onQuantity: (quantity: number) => void
  label: string
  /** Coins of what is chosen. Null: something is still missing. */
  cost: number | null
  /** Looks as if it can't be pressed; who does so all the same reads what is missing. */
  isPale: boolean
  isSending: boolean
  /** Something else has stood here, and had the focus. */
  isBack?: boolean
  onSend: () => void
}

/** How many, and "Send". */
export function SendButtons({
  quantity,
  onQuantity,
  label,
  cost,
  isPale,
  isSending,
  isBack = false,
  onSend,
}: SendButtonsProps) {
  const t = useText('liveRoom')
  const send = useTakesFocus(isBack)
  // It comes where people press to open the panel, and what was chosen before would be sent at once.
  const rest = useRest()
  // Nothing before the first look at the choices: only their end leaves the focus to this button.
  const [isChoosing, setChoosing] = useState<boolean>()
  const number = useTakesFocus(isChoosing === false)
  const choose = (next: number) => {
    onQuantity(next)
    setChoosing(false)
  }
  return (
    <View style={styles.send}>
      <Pressable
        {...number}
        role="button"
        aria-label={`x${quantity}`}
        aria-expanded={isChoosing === true}
        onPress={() => setChoosing(!isChoosing)}
        style={({ pressed }) => [styles.quantity, pressed && styles.pressed]}
      >
        <Text style={styles.number}>{quantity}</Text>
        <Icon name={isChoosing ? 'chevron-down' : 'chevron-up'} size={14} color={colors.textSecondary} />
      </Pressable>
      {isChoosing && <Quantities value={quantity} onChange={choose} />}
      <Pressable
        {...send}
        role="button"
        aria-label={cost === null ? label : t('giftPanel.priced', { name: label, count: cost, coins: grouped(cost) })}
        aria-busy={isSending}
        aria-disabled={isPale || isSending}
        disabled={isSending}
        onPress={onSend}
        style={({ pressed }) => [pressed && styles.pressed, isPale && styles.pale, !isBack && rest]}
      >
        <GradientBox colors={gradients.brandSoft} {...across} style={styles.button}>
          {isSending ? (
            <ActivityIndicator size="small" color={colors.white} />
          ) : (
            <>
              <Text numberOfLines={1} style={styles.label}>
                {label}
              </Text>
              {cost !== null && (
                <View style={styles.cost}>
                  <CoinIcon size={11} />
                  <Text allowFontScaling={false} style={styles.price}>
                    {grouped(cost)}
                  </Text>
                </View>
              )}
            </>
          )}
        </GradientBox>
      </Pressable>
    </View>
  )
}

function Quantities({ value, onChange }: { value: number; onChange: (quantity: number) => void }) {
  return (
    <View style={styles.choices}>
      {QUANTITY_OPTIONS.map((quantity) => (
        <Pressable
          key={quantity}
          role="button"
          aria-label={`${quantity}`}
          {...pressedState(quantity === value)}
          onPress={() => onChange(quantity)}
          style={({ pressed }) => [styles.choice, quantity === value && styles.chosen, pressed && styles.pressed]}
        >
          <Text style={[styles.number, quantity === value && styles.chosenNumber]}>{quantity}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  send: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    marginLeft: 'auto',
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.pill,
  },
  quantity: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    minWidth: 46,
    height: 38,
    paddingHorizontal: spacing.sm,
  },
  number: { ...typography.md, color: colors.text, fontWeight: typography.weight.semibold },
  button: {
    minWidth: 84,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
  },
  label: { ...typography.md, lineHeight: 17, color: colors.white, fontWeight: typography.weight.bold },
  cost: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  price: { ...typography.xs, lineHeight: 13, color: colors.white, fontWeight: typography.weight.semibold },
  pale: { opacity: 0.45 },
  pressed: { opacity: 0.6 },
  choices: {
    position: 'absolute',
    right: 0,
    bottom: '100%',
    flexDirection: 'row',
    padding: spacing.xs,
    marginBottom: spacing.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceHigh,
  },
  choice: { minWidth: 48, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  chosen: { backgroundColor: colors.primary },
  chosenNumber: { color: colors.background },
})
