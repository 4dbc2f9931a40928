import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { familyGold } from '../familyArt'
import { useMyFamily } from '../useMyFamily'

/** The way to the own family, or to one of one's own. */
export function OwnFamilyButton() {
  const t = useText('screens')
  const { data, isPending, isFetching, refetch } = useMyFamily()
  // Neither is offered before it is known which.
  if (isPending) return <View style={styles.place} />

  if (!data) {
    return <Button kind="quiet" icon="refresh" label={t('common:buttons.retry')} busy={isFetching} onPress={refetch} />
  }
  const { family } = data
  if (!family) {
    return (
      <Button colors={familyGold} icon="add" label={t('family.square.create')} onPress={() => go('FamilyCreate')} />
    )
  }
  const open = () => go('FamilyProfile', { familyId: family._id })
  return <Button kind="quiet" icon="home" label={t('family.square.myFamily')} onPress={open} />
}

const styles = StyleSheet.create({
  // As high as a button: the list doesn't jump.
  place: { height: 44 },
})
