import type { GuardianConfig, GuardianRelation, GuardianToken } from '@protocol/guardians'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { daysLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { across, radius, spacing, typography } from '@/ui/theme'
import { ChoiceRow } from '../ChoiceRow'
import { cpFont } from '../cpArt'
import { relateNameTr } from '../guardianNames'
import { GuardianSheet } from './GuardianSheet'
import { GuardianTierCard } from './GuardianTierCard'
import { GD } from './guardianLook'
import { TokenRow } from './TokenRow'
import { type TokenPick, tokenChoice } from './tokenChoice'

type GuardianApplyDialogProps = {
  visible: boolean
  onClose: () => void
  onHelp: () => void
  cfg: GuardianConfig | null | undefined
  /** All between the viewer and the one to be guarded. */
  relations: readonly GuardianRelation[]
  /** Who is to be guarded. */
  targetName: string
  myName: string
  myAvatar?: string | null
  /** Sells tokens of this type only. */
  fixedType?: number
  busy: boolean
  /** `giftId`: the token's number, from 0 on. */
  onConfirm: (token: GuardianToken, giftId: number) => void
}

/** Where somebody chooses what to be for another person, and for how long. Its page sends it. */
export function GuardianApplyDialog(props: GuardianApplyDialogProps) {
  const { visible, onClose, onHelp, cfg, relations, targetName, myName, myAvatar, fixedType, busy, onConfirm } = props
  const t = useText('screens')
  const now = useNow(60_000)
  const [pick, setPick] = useState<TokenPick>({})
  const { types, type, tokens, chosen, active } = tokenChoice(cfg?.gifts, relations, pick, fixedType)
  const nameOf = (each: number | undefined) => (each === undefined ? '' : relateNameTr(t, each, cfg))
  const confirm = active ? t('guardian.confirmExtend') : t('guardian.confirmSend')
  return (
    <GuardianSheet
      visible={visible}
      busy={busy}
      title={t('guardian.beGuardian', { name: targetName })}
      footer={
        <Button
          label={confirm}
          colors={GD.applyBtn}
          busy={busy}
          disabled={!chosen}
          onPress={() => chosen && onConfirm(chosen, chosen.giftId)}
        />
      }
      onHelp={onHelp}
      onClose={onClose}
    >
      <View style={styles.offer}>
        <Heading text={t('guardian.chooseGuardian')} />
        {types.length > 1 && (
          <View style={styles.choices}>
            <ChoiceRow
              items={types.map((each) => ({ key: each, label: nameOf(each) }))}
              chosen={type}
              onPick={(each) => setPick({ type: each })}
              renderItem={({ label }, isChosen) => (
                <GradientBox colors={isChosen ? GD.applyBtn : chipOff} {...across} style={styles.chip}>
                  <Text style={styles.chipText}>{label}</Text>
                </GradientBox>
              )}
            />
          </View>
        )}
        <View style={styles.card}>
          <GuardianTierCard
            title={nameOf(type)}
            level={active?.relateLevel ?? 1}
            avatar={myAvatar}
            name={myName}
            valueText={t('guardian.valueLine', {
              value: grouped(active?.guardianValue ?? 0),
            })}
          />
        </View>
        {active && <Running name={nameOf(type)} days={Math.max(1, daysLeft(active.deadline, now))} />}
        <Heading text={t('guardian.chooseDuration')} />
        <View style={styles.choices}>
          <TokenRow
            tokens={tokens}
            chosen={chosen}
            isExtending={Boolean(active)}
            onPick={(token) => setPick({ type, token })}
          />
        </View>
      </View>
    </GuardianSheet>
  )
}

const Heading = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.heading}>
    {text}
  </Text>
)

const marked = (key: string, text: string) => (
  <Text key={key} style={styles.marked}>
    {text}
  </Text>
)

/** What the two are already, and for how long. */
function Running({ name, days }: { name: string; days: number }) {
  const t = useText('screens')
  return (
    <Text numberOfLines={2} style={styles.running}>
      {t.parts('guardian.unlocked', {
        name: marked('name', name),
        duration: marked('duration', t('guardian.nDays', { count: days })),
      })}
    </Text>
  )
}

const chipOff = [GD.chipOff, GD.chipOff] as const

const styles = StyleSheet.create({
  offer: { gap: spacing.sm },
  heading: { ...typography.h3, paddingTop: spacing.xs, color: GD.sheetText },
  // To the edges of the sheet, so that one sees where they go on.
  choices: { marginHorizontal: -spacing.lg },
  chip: { minHeight: 32, justifyContent: 'center', paddingHorizontal: spacing.lg, borderRadius: radius.pill },
  chipText: { ...typography.bodySm, fontWeight: cpFont.medium, color: GD.sheetText },
  card: { alignItems: 'center', paddingVertical: spacing.xs },
  running: { ...typography.bodySm, textAlign: 'center', color: GD.sheetTextSoft },
  marked: { color: '#FFAA00' },
})
