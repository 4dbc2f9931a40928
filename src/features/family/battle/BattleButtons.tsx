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
  const accept = () => run({ send: () => respondBattle(battleId, true), done: t('family.pk.accepted', 'PK başladı') })
  const decline = () =>
    run({ send: () => respondBattle(battleId, false), done: t('family.pk.declined', 'PK reddedildi') })
  return (
    <View style={styles.buttons}>
      <View style={styles.half}>
        <Button
          colors={gradients.success}
          label={t('family.pk.accept', 'Kabul Et')}
          disabled={isBusy}
          onPress={accept}
        />
      </View>
      <View style={styles.half}>
        <Button kind="danger" label={t('family.pk.decline', 'Reddet')} disabled={isBusy} onPress={decline} />
      </View>
    </View>
  )
}

/** For the managers of the family that has invited. */
export function CancelButton({ battleId }: { battleId: string }) {
  const t = useText('screens')
  const { isBusy, run } = useFamilyPage()
  const cancel = () =>
    run({ send: () => cancelBattle(battleId), done: t('family.pk.cancelled', 'PK daveti iptal edildi') })
  return <Button kind="danger" label={t('family.pk.cancel', 'Daveti İptal Et')} disabled={isBusy} onPress={cancel} />
}

/** Sends the viewer's own family against this one. */
export function InviteButton() {
  const t = useText('screens')
  const { familyId, isBusy, run } = useFamilyPage()
  const invite = () =>
    run({
      ask: {
        title: t('family.pk.inviteTitle', 'PK Daveti'),
        message: t('family.pk.inviteConfirm', 'Bu aileyi PK savaşına davet etmek istiyor musun?'),
        icon: 'flash-outline',
        iconColor: FAMILY_GOLD,
        yes: t('family.pk.invite', 'Davet Et'),
        no: t('common:buttons.cancel'),
      },
      send: () => inviteBattle(familyId),
      done: t('family.pk.invited', 'PK daveti gönderildi'),
    })
  return (
    <Button
      colors={familyGold}
      icon="flash"
      label={t('family.pk.inviteBtn', "PK'ya Davet Et")}
      disabled={isBusy}
      onPress={invite}
    />
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm },
  half: { flex: 1 },
})
