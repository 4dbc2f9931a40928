import type { StarPool, StarSide, WeeklyStarTier } from '@protocol/rankings'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { ButtonPair } from './ArtButton'
import type { Contest, RewardItem } from './contest'
import { poolTabs, rewardChips, sideTabs, tierLabel, upgradeTexts } from './contestWords'
import { Panel } from './Panel'
import { Pill } from './Pill'
import { WS_ART } from './starArt'
import { gold } from './starLook'

/** What the places of each list win. */
export function StarRewards({ contest: { hasRising, rewardItems, rewards } }: { contest: Contest }) {
  const t = useText('liveRoom')
  const [side, setSide] = useState<StarSide>('charm')
  const [chosenPool, setPool] = useState<StarPool>('super')
  const pool = hasRising ? chosenPool : 'super'
  return (
    <View>
      <ButtonPair items={sideTabs(t)} value={side} onChange={setSide} />
      <Panel>
        <View style={styles.list}>
          {hasRising && <Pill items={poolTabs(t)} value={pool} onChange={setPool} />}
          <Text style={styles.intro}>
            {t(side === 'charm' ? 'weeklyStar.rewardIntroCharm' : 'weeklyStar.rewardIntroRich')}
          </Text>
          {rewards[side][pool].map((tier) => (
            <Tier key={`${tier.from} ${tier.to}`} tier={tier} items={rewardItems[side]} />
          ))}
        </View>
      </Panel>
    </View>
  )
}

function Tier({ tier, items }: { tier: WeeklyStarTier; items: readonly RewardItem[] }) {
  const t = useText('liveRoom')
  const { art, ratio } = WS_ART.panelBottom
  return (
    <View style={styles.tier}>
      <FrescoImage source={bundledAssetUri(art)} resizeMode="contain" style={[styles.strip, { aspectRatio: ratio }]} />
      <GradientBox colors={gradients.gold} style={styles.tag}>
        <Text style={styles.places}>{tierLabel(t, tier)}</Text>
      </GradientBox>
      <View style={styles.chips}>
        {rewardChips(t, tier, items).map(({ icon, text }) => (
          <View key={text} style={styles.chip}>
            <FrescoImage source={icon} resizeMode="contain" style={styles.icon} />
            <Text numberOfLines={2} style={styles.reward}>
              {text}
            </Text>
          </View>
        ))}
      </View>
      {upgradeTexts(t, tier).map((text) => (
        <Text key={text} style={styles.upgrade}>
          {text}
        </Text>
      ))}
      {(tier.usd ?? 0) > 0 && <Text style={styles.note}>{t('weeklyStar.usdNote')}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing.lg, paddingBottom: spacing.sm },
  intro: { ...typography.md, textAlign: 'center', color: colors.textSecondary },
  tier: { alignItems: 'center', gap: spacing.sm },
  strip: { width: '88%' },
  tag: { paddingHorizontal: spacing.lg, paddingVertical: spacing.xs, borderRadius: radius.pill },
  places: { ...typography.md, fontWeight: typography.weight.bold, color: palette.bg900 },
  chips: { alignSelf: 'stretch', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.sm },
  chip: {
    width: '30%',
    alignItems: 'center',
    gap: spacing.xs,
    padding: spacing.sm,
    borderWidth: 1,
    borderColor: gold.line,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  icon: { width: 40, height: 40 },
  reward: { ...typography.sm, fontWeight: typography.weight.semibold, textAlign: 'center', color: colors.text },
  upgrade: { ...typography.sm, textAlign: 'center', color: colors.goldLight },
  note: { ...typography.xs, textAlign: 'center', color: colors.textSecondary },
})
