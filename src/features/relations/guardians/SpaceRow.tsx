/*
 * Shows one relation as a plaque with three lines of text, over a background picture or a
 * gradient. Pressing that part calls `onShow`, if the parent gave one. To its right stand either
 * the answers to a pending relation or a button that calls `onOpen`, never both. The row keeps no
 * state of its own, so what can be done follows from which optional props are set.
 */
import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { daysLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { type RequestAction, RowButton } from '@/ui/lists/RequestRow'
import { FittingText } from '@/ui/text/FittingText'
import { across, palette, radius, spacing, typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { CP, cpFont } from '../cpArt'
import { useCpAssetUrl } from '../cpAssets'
import { formatYmd, relateNameTr, tierNameTr } from '../guardianNames'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'
import { GD } from './guardianLook'

type SpaceRowProps = {
  relation: GuardianRelation
  config: GuardianConfig | null | undefined
  /** Everybody sees this one. */
  isShown: boolean
  /** It waits for an answer. */
  pending?: { state: string; actions: readonly RequestAction[] }
  /** Makes it the one that everybody sees. */
  onShow?: () => void
  /**
   * Called by the arrow button alone, which gives way to the answers while `pending` is set.
   */
  onOpen: () => void
}

/** One relation of two people, on their page. */
export function SpaceRow({ relation, config, isShown, pending, onShow, onOpen }: SpaceRowProps) {
  const t = useText('screens')
  // Serves three times: on the plaque, as the label of the pressable part, and in the label of the
  // arrow button, which would otherwise sound the same in each row.
  const type = relateNameTr(t, relation.relateType, config)
  const score = relation.guardianValue ?? 0
  // The current time comes from a hook rather than from `Date.now()`, so the count can move on
  // while the page stays open.
  const days = daysLeft(relation.deadline, useNow(60_000))
  // Zero and negative counts both read as expiring, so a deadline that has passed never shows as
  // "-2 days".
  const left = days > 0 ? t('guardian.daysLeft', { days, count: days }) : t('guardian.expiring')
  // Each line is also its own React key, so the three texts have to differ. The last tells the
  // state of a pending relation and otherwise the time left. As `??` skips only null and
  // undefined, even an empty state would replace the time left.
  const lines = [
    t('guardian.lvScore', {
      // A function, not a text: the tier's name is made with the `say` handed to it. A missing
      // level or 0 becomes 1, while 5 stays 5.
      level: (say) => tierNameTr(say, Math.max(1, relation.relateLevel || 0)),
      score: grouped(score),
    }),
    t('guardian.since', { date: formatYmd(relation.startTime) }),
    pending?.state ?? left,
  ]
  return (
    <View style={styles.row}>
      <Background />
      <Pressable
        role="button"
        aria-label={type}
        {...pressedState(isShown)}
        disabled={!onShow}
        onPress={onShow}
        style={({ pressed }) => [styles.subject, pressed && styles.pressed]}
      >
        <GuardianIntimacyCard level={relation.relateLevel} name={type} size={64} />
        <View style={styles.lines}>
          {lines.map((line) => (
            <FittingText key={line} minScale={0.7} style={styles.line}>
              {line}
            </FittingText>
          ))}
        </View>
      </Pressable>
      {pending ? (
        <View style={styles.answers}>
          {pending.actions.map((action) => (
            <RowButton key={action.label} {...action} />
          ))}
        </View>
      ) : (
        <IconButton icon="chevron-forward" label={`${t('titles.settings')}: ${type}`} isPlain onPress={onOpen} />
      )}
      {isShown && (
        <GradientBox colors={GD.applyBtn} {...across} style={styles.badge}>
          <Text style={styles.badgeText}>{t('guardian.displayed')}</Text>
        </GradientBox>
      )}
    </View>
  )
}

/**
 * The hook is called on each render, before the choice is made, so the order of hooks doesn't
 * change when a URL turns up. Until then the gradient fills the row. Being the first child, the
 * background lies beneath all the others.
 */
const Background = () =>
  useCpAssetUrl(ART) ? (
    <CpSlotImage slot={ART} resizeMode="stretch" style={StyleSheet.absoluteFill} />
  ) : (
    <GradientBox colors={plain} {...across} style={StyleSheet.absoluteFill} />
  )

/**
 * Used both to ask for the URL and to draw the picture, so the two can't drift apart.
 */
const ART = 'guardian_intimacy_item'
const plain = [palette.bg600, palette.bg700] as const

/**
 * The badge lies over the corner of the pressable part and takes no touches, so a press there
 * still reaches what is beneath. The `flexBasis` of 200 decides when the answers wrap to the next
 * line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // Answers that don't fit beside the texts stand below them.
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.xs,
    rowGap: spacing.sm,
    paddingVertical: spacing.md,
    paddingHorizontal: spacing.sm,
    borderRadius: radius.lg,
    overflow: 'hidden',
  },
  subject: { flexGrow: 1, flexShrink: 1, flexBasis: 200, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.7 },
  lines: { flex: 1, gap: spacing.xs },
  line: { ...typography.sm, color: CP.text },
  answers: { flexDirection: 'row', gap: spacing.sm, marginLeft: 'auto' },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: spacing.sm,
    borderBottomRightRadius: radius.md,
    pointerEvents: 'none',
  },
  badgeText: { ...typography.xs, fontWeight: cpFont.bold, color: CP.white },
})
