import type { RelationshipDetail } from '@protocol/relations'
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { radius, spacing, typography } from '@/ui/theme'
import { CpPairAvatar } from './CpPairAvatar'
import { CP, cpFont, friendlyPointIconForLevel, hasHeart } from './cpArt'

type Thresholds = NonNullable<RelationshipDetail['thresholds']>

type CpFriendlyPointDialogProps = {
  visible: boolean
  onClose: () => void
  myAvatar?: string | null
  myFrame?: string | null
  partnerAvatar?: string | null
  partnerFrame?: string | null
  partnerName?: string
  points: number
  level: number
  /** Null or 0 on the highest level. */
  nextThreshold?: number | null
  thresholds: Thresholds
  heatCapMax?: number
  heatCapped?: boolean
}

const SIZE = 72

/** How close two people are, and how far it is to the next level. */
export function CpFriendlyPointDialog({ visible, onClose, ...pair }: CpFriendlyPointDialogProps) {
  const faces = (
    <CpPairAvatar
      leftAvatar={pair.myAvatar}
      leftFrame={pair.myFrame}
      rightAvatar={pair.partnerAvatar}
      rightFrame={pair.partnerFrame}
      rightName={pair.partnerName}
      showHeart={hasHeart(pair.level)}
      size={SIZE}
    />
  )
  const t = useText('screens')
  const caption = t('cpCenter.fpCaption')
  return (
    <Sheet visible={visible} kind="card" label={caption} crown={{ height: SIZE, node: faces }} onClose={onClose}>
      <Points {...pair} caption={caption} onClose={onClose} />
    </Sheet>
  )
}

type PointsProps = Omit<CpFriendlyPointDialogProps, 'visible'> & { caption: string }

/** Comes and goes with the sheet, so that its table is closed again the next time. */
function Points({ caption, onClose, ...pair }: PointsProps) {
  const { partnerName = '', points, level, thresholds } = pair
  const t = useText('screens')
  const common = useText('common')
  const [isOpen, setIsOpen] = useState(false)
  return (
    <View style={styles.card}>
      <View style={styles.close}>
        <IconButton icon="close" label={common('buttons.close')} onPress={onClose} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {partnerName}
      </Text>
      <Text style={styles.caption}>{caption}</Text>
      <Text style={styles.points}>{grouped(points)}</Text>
      <View style={styles.level}>
        <FrescoImage source={friendlyPointIconForLevel(level)} resizeMode="contain" style={styles.icon} />
        <Text style={styles.levelText}>{`LV${level}`}</Text>
      </View>
      <Text style={styles.distance}>{distanceText(t, pair)}</Text>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.link, pressed && styles.pressed]}
      >
        <Text style={styles.linkText}>{t('cpCenter.fpDescription')}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={CP.link} />
      </Pressable>
      {isOpen && <Levels thresholds={thresholds} reached={level} />}
    </View>
  )
}

type Pair = Pick<CpFriendlyPointDialogProps, 'points' | 'level' | 'nextThreshold' | 'heatCapMax' | 'heatCapped'>

function distanceText(t: Translate<'screens'>, pair: Pair): string {
  const { points, level, nextThreshold, heatCapMax, heatCapped } = pair
  if (heatCapped) return t('cpCenter.fpCapped', { level, max: grouped(heatCapMax || points) })
  if (!nextThreshold) return t('cpCenter.fpMax')
  const n = grouped(Math.max(0, nextThreshold - points))
  return t('cpCenter.fpDiff', { level: level + 1, n })
}

/** How many points each level takes. Those ahead are dim. */
const Levels = ({ thresholds, reached }: { thresholds: Thresholds; reached: number }) => (
  <ScrollView nestedScrollEnabled style={styles.table}>
    {thresholds.map(({ level, min }) => (
      <View key={level} style={styles.row}>
        <FrescoImage source={friendlyPointIconForLevel(level)} resizeMode="contain" style={styles.icon} />
        <Text style={[styles.rowText, styles.rowLevel, level > reached && styles.ahead]}>{`LV${level}`}</Text>
        <Text style={[styles.rowText, level > reached && styles.ahead]}>{grouped(min)}</Text>
      </View>
    ))}
  </ScrollView>
)

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: spacing.xs, paddingTop: SIZE / 2 + spacing.xs },
  close: { position: 'absolute', top: 0, right: -spacing.sm },
  name: { ...typography.h3, maxWidth: '100%', color: CP.text },
  caption: { ...typography.sm, marginTop: spacing.sm, color: CP.textSub },
  points: { ...typography.display1, color: CP.text },
  level: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingVertical: spacing.xs,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: CP.pinkSoft,
  },
  icon: { width: 24, height: 24 },
  levelText: { ...typography.md, fontWeight: cpFont.bold, color: CP.pinkLight },
  distance: { ...typography.bodySm, marginTop: spacing.xs, textAlign: 'center', color: CP.textSub },
  link: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  linkText: { ...typography.bodySm, color: CP.link },
  pressed: { opacity: 0.7 },
  table: { alignSelf: 'stretch', flexGrow: 0, maxHeight: 190 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.s6 },
  rowText: { ...typography.md, color: CP.text },
  rowLevel: { flex: 1 },
  ahead: { color: CP.textMuted },
})
