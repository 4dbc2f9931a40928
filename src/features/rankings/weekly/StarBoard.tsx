import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'
import type { StarChoice } from '../rankingsApi'
import { ButtonPair } from './ArtButton'
import { Countdown } from './Countdown'
import { type Contest, chosenGift } from './contest'
import { poolTabs, sideTabs } from './contestWords'
import { GiftTiles } from './GiftTiles'
import { PanelPart, PanelTop } from './Panel'
import { Pill } from './Pill'
import { useStarSizes } from './useStarSizes'

/** Which ranking is on show. The gift may be none of the week's. */
export type BoardChoice = Omit<StarChoice, 'gift'> & { gift?: string }

type StarBoardProps = {
  contest: Contest
  choice: BoardChoice
  onChange: (choice: BoardChoice) => void
  /** The first of the ranking. */
  children: ReactNode
}

/** What to choose a ranking by, and the upper part of its panel. */
export function StarBoard({ contest, choice, onChange, children }: StarBoardProps) {
  const t = useText('liveRoom')
  const { content } = useStarSizes()
  const { gift, pool, side, which } = choice
  const { endsAt, gifts, hasRising } = contest
  return (
    <View>
      <ButtonPair
        items={[
          { key: 'last', label: t('weeklyStar.lastWeek') },
          { key: 'current', label: t('weeklyStar.thisWeek') },
        ]}
        value={which}
        onChange={(week) => onChange({ ...choice, which: week, gift: chosenGift(gifts[week], gift)?.giftId })}
      />
      <GiftTiles
        width={content}
        gifts={gifts[which]}
        value={gift}
        onChange={(chosen) => onChange({ ...choice, gift: chosen })}
      />
      <ButtonPair items={sideTabs(t)} value={side} onChange={(chosen) => onChange({ ...choice, side: chosen })} />
      <View>
        <PanelTop />
        <PanelPart>
          <View style={styles.about}>
            {hasRising && (
              <Pill items={poolTabs(t)} value={pool} onChange={(chosen) => onChange({ ...choice, pool: chosen })} />
            )}
            <Text style={styles.hint}>
              {t(side === 'charm' ? 'weeklyStar.charmHint' : 'weeklyStar.richHint')}
              {pool === 'rising' && ` · ${t('weeklyStar.risingHint', { days: contest.newUserDays })}`}
            </Text>
            {which === 'last' && <WeekEnded isSettled={contest.isSettled} />}
            {which === 'current' && endsAt !== null && <Countdown endsAt={endsAt} />}
          </View>
          {children}
        </PanelPart>
      </View>
    </View>
  )
}

function WeekEnded({ isSettled }: { isSettled: boolean }) {
  const t = useText('liveRoom')
  return (
    <Text style={styles.ended}>
      {t('weeklyStar.weekEnded')} · {t(isSettled ? 'weeklyStar.rewardsDelivered' : 'weeklyStar.rewardsPending')}
    </Text>
  )
}

const styles = StyleSheet.create({
  about: { alignItems: 'center', gap: spacing.md, paddingBottom: spacing.sm },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
  ended: { ...typography.md, fontWeight: typography.weight.semibold, textAlign: 'center', color: colors.goldLight },
})
