import { familyRights } from '@protocol/rules/familyRights'
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, spacing } from '@/ui/theme'
import { applyToFamily, leaveFamily } from '../familyApi'
import { familyGold } from '../familyArt'
import { useFamilyPage } from '../page/familyPage'

/** The foot of the page: the way into the family or out of it, but not for its leader, nor for who waits to be let in. */
export function MembershipBar() {
  const { viewerRole } = useFamilyPage()
  const { bottom } = useSafeAreaInsets()
  const { apply, leave } = familyRights(viewerRole)
  return (
    <View style={[(apply || leave) && styles.bar, { paddingBottom: bottom }]}>
      {(apply || leave) && <View style={styles.button}>{apply ? <ApplyButton /> : <LeaveButton />}</View>}
    </View>
  )
}

function ApplyButton() {
  const t = useText('screens')
  const { familyId, isBusy, run } = useFamilyPage()
  const apply = () => run({ send: () => applyToFamily(familyId), done: t('family.action.applied') })
  return <Button colors={familyGold} label={t('family.action.apply')} busy={isBusy} onPress={apply} />
}

function LeaveButton() {
  const t = useText('screens')
  const navigation = useNavigation()
  const { isBusy, run } = useFamilyPage()

  async function leave() {
    let isSent = false
    await run({
      ask: {
        title: t('family.action.leaveTitle'),
        message: t('family.action.leaveConfirm'),
        icon: 'exit-outline',
        iconColor: colors.error,
        yes: t('family.action.leave'),
        no: t('common:buttons.cancel'),
        danger: true,
      },
      send() {
        isSent = true
        return leaveFamily()
      },
      done: t('family.action.left'),
    })
    // However it went. By then somebody may have left the page too.
    if (isSent && navigation.isFocused()) navigation.goBack()
  }

  return <Button kind="dangerOutline" label={t('family.action.leave')} disabled={isBusy} onPress={leave} />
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
})
