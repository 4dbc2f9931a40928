import type { FamilyBattle } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { palette, radius, spacing, typography } from '@/ui/theme'
import { FAMILY_GOLD } from '../familyArt'
import { useFamilyPage } from '../page/familyPage'
import { AnswerButtons, CancelButton, InviteButton } from './BattleButtons'
import { BattleCountdown } from './BattleCountdown'
import { BattleSides } from './BattleSides'
import { type BattleView, battleView } from './battleView'

/** The family's battle, and what the viewer may do about it. */
export function BattleCard() {
  const page = useFamilyPage()
  const { battle } = page
  const { phase, buttons, winner, result, canInvite } = battleView(page)
  return (
    <>
      {battle && phase && (
        <View style={styles.card}>
          <Heading phase={phase} endAt={battle.endAt} />
          <BattleSides battle={battle} winner={winner} />
          {result && <Result result={result} heat={numberOf(battle.transferred)} />}
          {buttons === 'answer' && <AnswerButtons battleId={String(battle._id)} />}
          {buttons === 'cancel' && <CancelButton battleId={String(battle._id)} />}
        </View>
      )}
      {canInvite && <InviteButton />}
    </>
  )
}

type HeadingProps = { phase: NonNullable<BattleView['phase']>; endAt: FamilyBattle['endAt'] }

function Heading({ phase, endAt }: HeadingProps) {
  const t = useText('screens')
  return (
    <View style={styles.heading}>
      <Icon name="flash" size={18} color={FAMILY_GOLD} />
      <Text role="heading" style={styles.title}>
        {t(`family.pk.${phase}`)}
      </Text>
      {phase === 'active' && <BattleCountdown endAt={endAt} />}
    </View>
  )
}

function Result({ result, heat }: { result: 'won' | 'draw'; heat: number }) {
  const t = useText('screens')
  return (
    <Text style={styles.result}>
      {result === 'won' ? t('family.pk.transferred', { n: grouped(heat) }) : t('family.pk.draw')}
    </Text>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  title: { ...typography.h3, flex: 1, color: FAMILY_GOLD },
  result: { ...typography.bodySm, textAlign: 'center', color: FAMILY_GOLD },
})
