import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { daysLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { spacing } from '@/ui/theme'
import { HEART, ICON } from '../cpArt'
import { relateNameTr } from '../guardianNames'
import { GuardianAction } from './GuardianAction'
import { GuardianSheet } from './GuardianSheet'
import { GuardianTierCard } from './GuardianTierCard'
import { TierProgress } from './TierProgress'
import { useConfidantTexts } from './useConfidantTexts'

type GuardianSettingSheetProps = {
  visible: boolean
  onClose: () => void
  cfg: GuardianConfig | null | undefined
  /** Without one there is no sheet. */
  rel: GuardianRelation | null | undefined
  partnerName: string
  partnerAvatar?: string | null
  isConfidant: boolean
  busy: boolean
  onEnd: () => void
  onMarkConfidant: () => void
  onEndConfidant: () => void
  onExtend: () => void
}

/** One relation of the viewer: how far it has come, and what can be done with it. */
export function GuardianSettingSheet({ rel, ...props }: GuardianSettingSheetProps) {
  const { visible, onClose, cfg, partnerName, partnerAvatar, isConfidant, busy } = props
  const t = useText('screens')
  const { word, mark } = useConfidantTexts()
  const now = useNow(60_000)
  if (!rel) return null

  const value = Number(rel.guardianValue) || 0
  const days = daysLeft(rel.deadline, now)
  return (
    <GuardianSheet visible={visible} title={t('titles.settings')} onClose={onClose}>
      <View style={styles.content}>
        <GuardianTierCard
          title={relateNameTr(t, rel.relateType, cfg)}
          level={rel.relateLevel}
          avatar={partnerAvatar}
          name={partnerName}
          valueText={t('guardian.valueLine', { value: grouped(value) })}
          tag={isConfidant ? word : undefined}
          durationText={days > 0 ? t('guardian.daysLeft', { days, count: days }) : t('guardian.expiring')}
        />
        <TierProgress value={value} level={Number(rel.relateLevel) || 0} levels={cfg?.levels} />
        <View style={styles.actions}>
          <GuardianAction
            icon={HEART.broken}
            label={t('guardian.endRelation')}
            look="end"
            disabled={busy}
            onPress={props.onEnd}
          />
          <GuardianAction
            icon={isConfidant ? ICON.stampGray : ICON.stamp}
            label={isConfidant ? t('guardian.endConfidant') : mark}
            look="mark"
            disabled={busy}
            onPress={isConfidant ? props.onEndConfidant : props.onMarkConfidant}
          />
          <GuardianAction
            icon={ICON.clock}
            label={t('guardian.extend')}
            look="extend"
            disabled={busy}
            onPress={props.onExtend}
          />
        </View>
      </View>
    </GuardianSheet>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: spacing.lg },
  actions: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.sm },
})
