import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { gradients, spacing } from '@/ui/theme'
import { cancelBattle, inviteBattle, respondBattle } from '../familyApi'
import { FAMILY_GOLD, familyGold } from '../familyArt'
import { useFamilyPage } from '../page/familyPage'

/** For the managers of the family that was invited. */
export function AnswerButtons({ battleId }: { battleId: string }) {
  const t = useText('screens')
  const { isBusy, run } = useFamilyPage()
  const accept = () => run({ send: () => respondBattle(battleId, true), done: t('family.pk.accepted') })
  const decline = () => run({ send: () => respondBattle(battleId, false), done: t('family.pk.declined') })
  return (
    <View style={styles.buttons}>
      <View style={styles.half}>
        <Button colors={gradients.success} label={t('family.pk.accept')} disabled={isBusy} onPress={accept} />
      </View>
      <View style={styles.half}>
        <Button kind="danger" label={t('family.pk.decline')} disabled={isBusy} onPress={decline} />
      </View>
    </View>
  )
}

/** For the managers of the family that has invited. */
export function CancelButton({ battleId }: { battleId: string }) {
  const t = useText('screens')
  const { isBusy, run } = useFamilyPage()
  const cancel = () => run({ send: () => cancelBattle(battleId), done: t('family.pk.cancelled') })
  return <Button kind="danger" label={t('family.pk.cancel')} disabled={isBusy} onPress={cancel} />
}

/** Sends the viewer's own family against this one. */
export function InviteButton() {
  const t = useText('screens')
  const { familyId, isBusy, run } = useFamilyPage()
  const invite = () =>
    run({
      ask: {
        title: t('family.pk.inviteTitle'),
        message: t('family.pk.inviteConfirm'),
        icon: 'flash-outline',
        iconColor: FAMILY_GOLD,
        yes: t('family.pk.invite'),
        no: t('common:buttons.cancel'),
      },
      send: () => inviteBattle(familyId),
      done: t('family.pk.invited'),
    })
  return <Button colors={familyGold} icon="flash" label={t('family.pk.inviteBtn')} disabled={isBusy} onPress={invite} />
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm },
  half: { flex: 1 },
})
