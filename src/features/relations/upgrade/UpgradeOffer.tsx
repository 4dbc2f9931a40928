import type { CpUpgradeConfig } from '@protocol/relations'
import { StyleSheet, Text, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius, spacing, typography } from '@/ui/theme'
import { ChoiceRow } from '../ChoiceRow'
import { CpRelationCard } from '../CpRelationCard'
import { CpSlotImage } from '../CpSlotImage'
import { upgradeName } from '../coupleTypes'
import { CP, cpFont } from '../cpArt'
import { cpSaleArt } from '../relationArt'
import type { CpUpgradeSheetProps } from './CpUpgradeSheet'
import { choiceNote, type UpgradeChoice } from './upgradeChoice'

type UpgradeOfferProps = Omit<CpUpgradeSheetProps, 'visible' | 'userId' | 'onClose'> & {
  config: CpUpgradeConfig
  choice: UpgradeChoice
  busy: boolean
  onPick: (key: string) => void
}

/** What there is to choose, and how it will look. */
export function UpgradeOffer({ config, choice, busy, onPick, ...pair }: UpgradeOfferProps) {
  const t = useText('screens')
  const { chosen, mode, isWaiting } = choice
  const { saleType, saleLabel } = config
  const label = (chosen ? upgradeName(t, chosen.key, chosen.label) : upgradeName(t, saleType, saleLabel)) || 'CP'
  return (
    <View style={styles.offer}>
      <Text role="heading" style={styles.heading}>
        {t('cpUpgrade.subtitle')}
      </Text>
      <View style={styles.panel}>
        <CpSlotImage slot="relation_upgrade_deco" resizeMode="cover" style={styles.deco} />
        <CpRelationCard
          title={pair.level ? `${label} LV${pair.level}` : label}
          avatar={pair.partnerAvatar}
          name={pair.partnerName}
          togetherDays={null}
        />
        <TypeChips choice={choice} busy={busy} onPick={onPick} />
      </View>
      <Text role="heading" style={styles.heading}>
        {t('cpUpgrade.preview')}
      </Text>
      <View style={styles.panel}>
        <Text style={styles.caption}>{t('cpUpgrade.doubleFrame')}</Text>
        <View style={styles.pair}>
          <AvatarWithFrame {...face} profilePicture={pair.myAvatar} equippedFrameUrl={pair.myFrame} />
          <FrescoImage source={cpSaleArt(chosen?.key)} resizeMode="contain" style={styles.badge} />
          <AvatarWithFrame
            {...face}
            profilePicture={pair.partnerAvatar}
            equippedFrameUrl={pair.partnerFrame}
            name={pair.partnerName}
          />
        </View>
      </View>
      <Text style={[styles.note, (mode === 'replace' || isWaiting) && styles.warning]}>
        {choiceNote(t, config, choice)}
      </Text>
    </View>
  )
}

type TypeChipsProps = Pick<UpgradeOfferProps, 'choice' | 'busy' | 'onPick'>

function TypeChips({ choice: { types, chosen }, busy, onPick }: TypeChipsProps) {
  const t = useText('screens')
  return (
    <ChoiceRow
      items={types.map(({ key, label }) => ({ key, label: upgradeName(t, key, label) }))}
      chosen={chosen?.key}
      disabled={busy}
      onPick={onPick}
      renderItem={({ label }, isChosen) => (
        <GradientBox colors={isChosen ? chosenFill : fill} style={styles.chip}>
          <Text style={[styles.chipText, isChosen && styles.chosenText]}>{label}</Text>
        </GradientBox>
      )}
    />
  )
}

const chosenFill = [CP.pinkLight, CP.pink] as const
const fill = [CP.pinkSoft, CP.pinkSoft] as const
const face = { size: 48, showBorder: true, borderColor: CP.line, borderWidth: 1, frameOverflow: true }

const styles = StyleSheet.create({
  offer: { gap: spacing.sm },
  heading: { ...typography.h3, paddingTop: spacing.xs, color: CP.text },
  panel: {
    alignItems: 'center',
    gap: spacing.sm,
    paddingVertical: spacing.md,
    borderWidth: 1,
    borderColor: CP.line,
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: CP.surface,
  },
  deco: { position: 'absolute', top: 0, left: 0, right: 0, aspectRatio: 343 / 116 },
  chip: { minHeight: 32, justifyContent: 'center', paddingHorizontal: spacing.lg, borderRadius: radius.pill },
  chipText: { ...typography.bodySm, fontWeight: cpFont.medium, color: CP.pink },
  chosenText: { fontWeight: cpFont.bold, color: CP.white },
  caption: { ...typography.sm, color: CP.textSub },
  pair: { flexDirection: 'row', alignItems: 'center', gap: spacing.xl, padding: spacing.sm },
  badge: { width: 56, height: 56 },
  note: { ...typography.sm, textAlign: 'center', color: CP.textMuted },
  warning: { color: CP.gold },
})
