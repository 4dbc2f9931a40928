import type { RocketState } from '@protocol/rocket'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { call } from '@/core/calls/call'
import { dateText } from '@/core/times'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { LevelRewards } from './LevelRewards'
import { LevelTabs } from './LevelTabs'
import { type LevelView, viewLevel } from './readRocket'
import { groupDigits } from './rewardCells'
import { levelPicture } from './rocketLooks'

/** All levels of this room's rocket, and what each of them brings. */
export function LevelPanel({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const rocket = useRoom((room) => room.rocket)
  return (
    <Sheet
      visible={visible && rocket !== null}
      onClose={close}
      kind="bottom"
      title={t('rocket.title')}
      left={
        <Pressable
          role="button"
          aria-label={t('weeklyStar.rules')}
          onPress={() => roomLayers.open('rocketRules')}
          style={styles.help}
        >
          <Icon name="help" size={20} color={colors.textSecondary} />
        </Pressable>
      }
    >
      {rocket && <Levels rocket={rocket} />}
    </Sheet>
  )
}

function Levels({ rocket }: { rocket: RocketState }) {
  const t = useText('liveRoom')
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''
  const { data } = useQuery({
    queryKey: ['rocketLevels', roomId],
    queryFn: () => call('GET /voice/rooms/:roomId/rocket', { roomId }),
  })
  // The rocket may go on while somebody reads: what they have chosen stays.
  const [level, setLevel] = useState(Math.min(rocket.level, rocket.maxLevel))
  const view = viewLevel(rocket, data, level)
  return (
    <View style={styles.parts}>
      <LevelTabs rocket={rocket} level={level} onChange={setLevel} />
      <View style={styles.pictures}>
        <FrescoImage source={levelPicture(level)} resizeMode="contain" style={styles.rocket} />
        {level < rocket.maxLevel && <NextLevel level={level + 1} onPress={() => setLevel(level + 1)} />}
      </View>
      <Status view={view} />
      <Progress view={view} />
      <Text role="heading" style={styles.title}>
        {t('weeklyStar.rewards')}
      </Text>
      <LevelRewards rewards={view.rewards} />
      {rocket.rewardsEnabled === false && <Text style={styles.hint}>{t('rocket.off')}</Text>}
    </View>
  )
}

const NextLevel = ({ level, onPress }: { level: number; onPress: () => void }) => (
  <Pressable role="button" aria-label={`LV${level}`} onPress={onPress} style={styles.next}>
    <FrescoImage source={levelPicture(level)} resizeMode="contain" style={styles.nextRocket} />
    <Text style={styles.hint}>LV{level}</Text>
  </Pressable>
)

function Status({ view: { isLaunched, launchedAt } }: { view: LevelView }) {
  const t = useText('liveRoom')
  if (!isLaunched) return <Text style={styles.hint}>{t('rocket.hint')}</Text>
  const time = dateText(launchedAt, 'HH:mm')
  return (
    <View style={styles.launched}>
      <Icon name="rocket" size={14} color={colors.success} />
      <Text style={styles.launchedText}>{time ? t('rocket.launchedAt', { time }) : t('rocket.launched')}</Text>
    </View>
  )
}

function Progress({ view: { isLaunched, fill, count, target } }: { view: LevelView }) {
  return (
    <>
      <View style={styles.bar}>
        <GradientBox
          colors={isLaunched ? [colors.success, colors.primary] : [palette.cyan.deep, palette.cyan.light]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={[styles.fill, { width: `${100 * fill}%` }]}
        />
      </View>
      <View style={styles.counts}>
        <CoinIcon size={16} />
        <Text style={styles.count}>
          {groupDigits(count)}
          <Text style={styles.target}> / {groupDigits(target)}</Text>
        </Text>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  help: { ...circle(40), alignItems: 'center', justifyContent: 'center', backgroundColor: palette.glass.base },
  parts: { gap: spacing.md },
  pictures: { height: 160, alignItems: 'center', justifyContent: 'center' },
  rocket: { width: 160, height: 160 },
  next: { position: 'absolute', right: 0, alignItems: 'center', opacity: 0.5 },
  nextRocket: { width: 64, height: 64 },
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
  launched: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderRadius: radius.full,
    backgroundColor: colors.successFade,
  },
  launchedText: { ...typography.caption, color: colors.success },
  bar: { height: 10, overflow: 'hidden', borderRadius: radius.full, backgroundColor: palette.glass.borderSoft },
  fill: { height: '100%', borderRadius: radius.full },
  counts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.xs },
  count: { ...typography.h3, fontVariant: ['tabular-nums'], color: gradients.gold[0] },
  target: { color: colors.textSecondary },
  title: { ...typography.h3, color: colors.text },
})
