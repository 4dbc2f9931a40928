/*
 * Draws one relation as a card: the title and the day count are worked out here, and the press
 * handlers go through to the card untouched. A hidden relation is drawn at lower opacity with a
 * small tag over its top left corner. The tag sits beside the pale wrapper and not inside it, so
 * it keeps its full strength.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius, spacing, typography } from '@/ui/theme'
import { bondDays } from './bondDays'
import { CpRelationCard } from './CpRelationCard'
import { CP, PROFILE_UI } from './cpArt'
import { type ListedRelation, relationTitle } from './relationList'

type ListedCardProps = {
  relation: ListedRelation
  /**
   * This and the two handlers below reach CpRelationCard through the rest spread, so a prop added
   * here lands on that card as well.
   */
  onPress: () => void
  onPressAvatar?: () => void
  onMore?: () => void
}

/** One of somebody's relations. What they hide is pale, and says so. */
export function ListedCard({ relation, ...presses }: ListedCardProps) {
  const t = useText('screens')
  const { partner, status, bondedAt, hidden } = relation
  const now = useNow(60_000)
  // bondDays counts the first day, so a bond 36 hours old gives floor(1.5) + 1 = 2. The 0 of an
  // unbonded or undated relation becomes null below.
  const days = status === 'bonded' ? bondDays(bondedAt, now) : 0
  return (
    <View>
      <View style={hidden && styles.pale}>
        <CpRelationCard
          {...presses}
          title={relationTitle(t, relation)}
          avatar={partner.profilePicture}
          name={partner.username}
          togetherDays={days || null}
        />
      </View>
      {hidden && (
        <View style={styles.tag}>
          <FrescoImage source={PROFILE_UI.cardHide} resizeMode="contain" style={styles.icon} />
          <Text allowFontScaling={false} style={styles.text}>
            {t('cpSettings.hidden')}
          </Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  pale: { opacity: 0.45 },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s2,
    // No higher than what is free above the title.
    height: 14,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.sm,
    backgroundColor: CP.dim80,
    pointerEvents: 'none',
  },
  icon: { width: 10, height: 10 },
  text: { ...typography.xs, color: CP.white },
})
