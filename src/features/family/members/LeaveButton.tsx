import { useNavigation } from '@react-navigation/native'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { colors } from '@/ui/theme'
import { leaveOwnFamily } from '../membershipEnd'
import { useFamilyPage } from '../page/familyPage'

/** The way out of the own family, for all but its leader. */
export function LeaveButton() {
  const t = useText('screens')
  const navigation = useNavigation()
  const { familyId, isBusy, run } = useFamilyPage()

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
        return leaveOwnFamily(familyId)
      },
      done: t('family.action.left'),
    })
    // However it went. By then somebody may have left the page too.
    if (isSent && navigation.isFocused()) navigation.goBack()
  }

  return <IconButton icon="exit-outline" label={t('family.action.leave')} busy={isBusy} onPress={leave} />
}
