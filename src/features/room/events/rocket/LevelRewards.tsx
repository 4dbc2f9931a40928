import type { RocketReward } from '@protocol/rocket'
import { type ReactNode, useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { textIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { PANEL_GAP, usePanelWidth } from './panelSizes'
import type { LevelView } from './readRocket'
import { rewardLabel } from './rewardCells'

/** What a level brings: first for whoever gives most of all, then for the first three, then for the lucky ones. */
export function LevelRewards({ rewards }: Pick<LevelView, 'rewards'>) {
  const list = useRef<ScrollView>(null)
  useMouseScroll(list)
  const side = Math.floor((usePanelWidth() - 4 * PANEL_GAP) / 5)
  const { mvp = [], top = [], luck = [] } = rewards ?? {}
  if (rewards && mvp.length + top.length + luck.length === 0) return <NoRewards />
  const cells = [...top.map((r) => ({ r, luck: false })), ...luck.map((r) => ({ r, luck: true }))]
  // Two cells, one above the other, then the next two.
  const columns = cells.flatMap((_, i) => (i % 2 === 0 ? [cells.slice(i, i + 2)] : []))
  return (
    <ScrollView ref={list} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.apart}>
      <MvpTile rewards={rewards && mvp} side={side} />
      {columns.map((column, i) => (
        <View key={i} style={styles.apart}>
          {column.map((cell, row) => (
            <PanelCell key={row} {...cell} side={side} />
          ))}
        </View>
      ))}
    </ScrollView>
  )
}

function NoRewards() {
  const t = useText('liveRoom')
  return (
    <View style={styles.none}>
      <Icon name="gift-outline" size={28} color={colors.textMuted} />
      <Text style={styles.noneText}>{t('rocket.noRewards')}</Text>
    </View>
  )
}

const gold = [withAlpha(colors.gold, 0.35), withAlpha(colors.gold, 0.05)] as const

/** `rewards` are null until they are known. */
function MvpTile({ rewards, side }: { rewards: RocketReward[] | null; side: number }) {
  const t = useText('liveRoom')
  const size = 2 * side + PANEL_GAP
  return (
    <GradientBox colors={gold} style={[styles.cell, styles.mvp, { width: size, height: size }]}>
      {rewards?.length ? (
        <View style={styles.mvpRewards}>
          {rewards.slice(0, 2).map((reward, i) => (
            <View key={i} style={styles.mvpReward}>
              <RewardIcon r={reward} size={0.55 * side} />
              <Label style={styles.gold}>{rewardLabel(t, reward)}</Label>
            </View>
          ))}
        </View>
      ) : (
        <>
          <Icon name="trophy" size={0.55 * side} color={colors.gold} />
          <Label style={styles.gold}>{rewards ? t('rocket.noBonus') : '…'}</Label>
        </>
      )}
      <Text style={[styles.tag, styles.mvpTag]}>MVP</Text>
    </GradientBox>
  )
}

function PanelCell({ r, luck, side }: { r: RocketReward; luck: boolean; side: number }) {
  const t = useText('liveRoom')
  return (
    <View style={[styles.cell, { width: side, height: side }]}>
      <RewardIcon r={r} size={0.46 * side} />
      <Label>{rewardLabel(t, r)}</Label>
      <Text style={[styles.tag, luck ? styles.luckTag : styles.topTag]}>{t(luck ? 'rocket.luck' : 'rocket.top')}</Text>
    </View>
  )
}

const glyphs = new Map<unknown, IconName>([
  ['frame', 'aperture'],
  ['car', 'car-sport'],
  ['bubble', 'chatbubble-ellipses'],
  ['micwave', 'radio'],
  ['theme', 'image'],
])

const RewardIcon = ({ r, size }: { r: RocketReward; size: number }) => (
  <View style={[styles.icon, { width: size, height: size }]}>
    <RewardPicture r={r} size={size} />
  </View>
)

function RewardPicture({ r, size }: { r: RocketReward; size: number }) {
  if (r.kind === 'coins') return <CoinIcon size={0.8 * size} />
  const picture = textIn(r, 'imageUrl')
  if (picture) return <FrescoImage source={picture} resizeMode="contain" style={{ width: size, height: size }} />
  return <Icon name={glyphs.get(r.itemType) ?? 'gift'} size={0.7 * size} color={palette.cyan.light} />
}

const Label = ({ style, children }: { style?: object; children: ReactNode }) => (
  <FittingText minScale={0.6} style={[styles.label, style]}>
    {children}
  </FittingText>
)

const styles = StyleSheet.create({
  apart: { gap: PANEL_GAP },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  mvp: { borderColor: colors.gold },
  mvpRewards: { flexDirection: 'row', alignSelf: 'stretch' },
  mvpReward: { flex: 1, alignItems: 'center' },
  icon: { alignItems: 'center', justifyContent: 'center' },
  label: { ...typography.xs, alignSelf: 'stretch', paddingHorizontal: 2, textAlign: 'center', color: colors.text },
  gold: { color: colors.goldLight },
  tag: {
    position: 'absolute',
    top: 0,
    overflow: 'hidden',
    paddingHorizontal: 4,
    borderRadius: radius.xs,
    fontFamily: typography.xs.fontFamily,
    fontSize: 8,
    lineHeight: 12,
    fontWeight: typography.weight.bold,
    color: colors.white,
  },
  topTag: { left: 0, backgroundColor: palette.cyan.deep },
  luckTag: { left: 0, backgroundColor: palette.magenta.deep },
  mvpTag: { right: 0, color: palette.bg900, backgroundColor: colors.gold },
  none: {
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.xl,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: palette.glass.edge,
    borderRadius: radius.md,
  },
  noneText: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
})
