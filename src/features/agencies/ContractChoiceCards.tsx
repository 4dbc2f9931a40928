/*
 * Lets somebody choose between two types of contract, each on a card with the rates it would bring
 * the broadcaster and the agency. The choice itself lives with the caller: a press goes out
 * through onChange, and the card is marked once value comes back changed. Below the cards stand
 * general notes, which can be switched off.
 */
import type { ContractOffer, ContractType } from '@protocol/agencies'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { contractLooks } from './contractLooks'
import { formatRate } from './contracts'

type ContractChoiceCardsProps = {
  /**
   * Has to hold rates for both types, as each card reads its own without a check.
   */
  offer: ContractOffer
  /**
   * While it is missing no card is chosen, and in the compact form no description shows either.
   */
  value?: ContractType
  /**
   * Also called when the chosen card is pressed again, with the same type.
   */
  onChange: (type: ContractType) => void
  /** Says only of the chosen one what it means. */
  compact?: boolean
  /**
   * Kept out of what the cards get; on unless set to false.
   */
  showNotes?: boolean
}

/**
 * This order is the order of the cards. Each word also serves as a key into the offer and
 * contractLooks, and as the start of the text keys, as in freeTitle and freeDesc. Another type
 * would need an entry in all of these.
 */
const types = ['free', 'approved'] as const

/** What somebody would earn under each type of contract, and which one they want. */
export function ContractChoiceCards({ offer, showNotes = true, ...choice }: ContractChoiceCardsProps) {
  const t = useText('screens')
  // May be missing. The note on waiting shows for a number above 0 alone: 14 gives a line with 14
  // days, while 0 gives none.
  const days = offer.transferCooldownDays
  return (
    <View style={styles.choice}>
      <Text style={styles.heading}>{t('agencyContract.chooseContract')}</Text>
      <View role="radiogroup" aria-label={t('agencyContract.chooseContract')} style={styles.choice}>
        {types.map((type) => (
          <Card key={type} type={type} offer={offer} {...choice} />
        ))}
      </View>
      {showNotes && (
        <View>
          <Text style={styles.note}>• {t('agencyContract.tierNote')}</Text>
          {typeof days === 'number' && days > 0 && (
            <Text style={styles.note}>• {t('agencyContract.cooldownNote', { days })}</Text>
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The props of the whole choice without showNotes, and with the one type that this card stands
 * for.
 */
type CardProps = Omit<ContractChoiceCardsProps, 'showNotes'> & { type: ContractType }

function Card({ type, offer, value, compact, onChange }: CardProps) {
  const t = useText('screens')
  // Worked out from value on each drawing, with no state of its own, so two cards can never be
  // marked at once.
  const isChosen = value === type
  // The rates under this type. The same two are shown whether or not the card is chosen.
  const { broadcaster, agency } = offer[type]
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={() => onChange(type)}
      style={({ pressed }) => [
        styles.card,
        compact && styles.compact,
        isChosen && styles.chosen,
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.top}>
        <Icon name={contractLooks[type].icon} size={18} color={isChosen ? colors.primary : colors.textSecondary} />
        <Text style={[styles.title, isChosen && styles.chosenTitle]}>{t(`agencyContract.${type}Title`)}</Text>
        <Icon
          name={isChosen ? 'radio-button-on' : 'radio-button-off'}
          size={20}
          color={isChosen ? colors.primary : colors.textMuted}
        />
      </View>
      <Text style={styles.rate}>
        {t('agencyContract.rates', { x: formatRate(broadcaster), y: formatRate(agency) })}
      </Text>
      {(!compact || isChosen) && <Text style={styles.text}>{t(`agencyContract.${type}Desc`)}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  choice: { gap: spacing.sm },
  heading: { ...typography.body, fontWeight: '700', color: colors.text },
  card: {
    gap: spacing.xs,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceHigh,
  },
  compact: { paddingVertical: spacing.sm },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.8 },
  top: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { ...typography.bodyLg, flex: 1, fontWeight: '700', color: colors.text },
  chosenTitle: { color: colors.primary },
  rate: { ...typography.body, fontWeight: '600', color: colors.gold },
  text: { ...typography.caption, color: colors.textSecondary },
  note: { ...typography.caption, ...paragraph, color: colors.textMuted },
})
