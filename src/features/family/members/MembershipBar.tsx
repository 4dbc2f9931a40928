import { familyRights } from '@protocol/rules/familyRights'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import { applyToFamily } from '../familyApi'
import { FAMILY_GOLD, familyGold } from '../familyArt'
import { useFamilyPage } from '../page/familyPage'

/** The foot of the page, for those outside: the way into the family, and whether they wait to be let in. */
export function MembershipBar() {
  const { viewerRole, isFree } = useFamilyPage()
  const { bottom } = useSafeAreaInsets()
  const apply = isFree && familyRights(viewerRole).apply
  const isOutside = apply || viewerRole === 'apply'
  return (
    <View collapsable={false} style={[isOutside && styles.bar, { paddingBottom: bottom }, useRest(apply)]}>
      {isOutside && <View style={styles.button}>{apply ? <ApplyButton /> : <Waiting />}</View>}
    </View>
  )
}

function ApplyButton() {
  const t = useText('screens')
  const { familyId, isBusy, run } = useFamilyPage()
  const apply = () => run({ send: () => applyToFamily(familyId), done: t('family.action.applied') })
  return <Button colors={familyGold} label={t('family.action.apply')} busy={isBusy} onPress={apply} />
}

/** Where the golden button was. */
function Waiting() {
  const t = useText('screens')
  return (
    <View style={styles.waiting}>
      <Icon name="checkmark-circle" size={20} color={FAMILY_GOLD} />
      <Text style={styles.text}>{t('family.action.waiting')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: colors.borderLight },
  button: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
  },
  waiting: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  text: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: colors.textSecondary },
})
