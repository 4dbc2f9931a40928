import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { daysLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { spacing } from '@/ui/theme'
import { relateNameTr } from '../guardianNames'
import { GuardianTierCard } from './GuardianTierCard'
import { guardianFace } from './guardianRows'

type ListedGuardianProps = {
  guardian: GuardianRelation
  config: GuardianConfig | null | undefined
  onOpen: (guardian: GuardianRelation) => void
}

/** One of somebody's guardians, on the page with all of them. */
export function ListedGuardian({ guardian, config, onOpen }: ListedGuardianProps) {
  const t = useText('screens')
  const { name, avatar, canOpen } = guardianFace(guardian)
  const days = daysLeft(guardian.deadline, useNow(60_000))
  return (
    <View style={styles.cell}>
      <GuardianTierCard
        title={relateNameTr(t, guardian.relateType, config)}
        level={guardian.relateLevel}
        avatar={avatar}
        name={name}
        valueText={t('guardian.valueLine', {
          value: grouped(guardian.guardianValue ?? 0),
        })}
        tag={guardian.closeFriend ? t('couple.type.confidant') : undefined}
        durationText={days > 0 ? t('guardian.daysLeft', { days, count: days }) : t('guardian.expiring')}
        onPress={canOpen ? () => onOpen(guardian) : undefined}
      />
    </View>
  )
}

const styles = StyleSheet.create({ cell: { alignItems: 'center', paddingVertical: spacing.s6 } })
